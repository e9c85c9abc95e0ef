import { inject, Injectable, Injector } from '@angular/core';
import { lastValueFrom, type Observable } from 'rxjs';
import type { BaseResource } from '../../../json-api/base-resource';
import type { JsonApiDocument } from '../../../json-api/document';
import { ConfirmationService } from './confirmation.service';

export interface Question {
  /** Translation keys. */
  title: string;
  label: string;
}

/** Deletes, restores and the like, once the user has said yes. */
@Injectable({ providedIn: 'root' })
export class ConfirmedChange {
  private readonly injector = inject(Injector);

  /**
   * The sheet waits for the change: after a failure the user may try again. Resolves with the answer; rejects when he
   * cancels, which nobody has to handle.
   */
  ask<Answer>(change: () => Observable<Answer>, question?: Question): Promise<Answer> {
    const outcome = this.run(change, question);
    outcome.catch(() => undefined);
    return outcome;
  }

  /** `thing` as the question names it: "Delete client". */
  delete(record: BaseResource, thing: string): Promise<void> {
    return this.ask(() => record.delete(), {
      title: `Delete ${thing}`,
      label: `Are you sure you want to delete this ${thing}?`,
    });
  }

  restore(record: BaseResource, thing: string): Promise<JsonApiDocument> {
    return this.ask(() => record.restore(), {
      title: `Restore ${thing}`,
      label: `Are you sure you want to restore this ${thing}?`,
    });
  }

  private async run<Answer>(change: () => Observable<Answer>, question?: Question): Promise<Answer> {
    // One of its own, so that no other open sheet can answer for this question.
    const confirmation = Injector.create({ providers: [ConfirmationService], parent: this.injector }).get(
      ConfirmationService,
    );
    let answer: Answer;
    if (question) confirmation.setTitle(question.title).setLabel(question.label);
    await confirmation
      .setConfirmButtonEvent(async () => {
        answer = await lastValueFrom(change(), { defaultValue: undefined as Answer });
      })
      .open();
    return answer!;
  }
}
