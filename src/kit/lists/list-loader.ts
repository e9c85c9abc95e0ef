import { afterNextRender, DestroyRef, ElementRef, inject, Injector } from '@angular/core';
import { Subscription, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { MobileModalService } from '../dialogs/mobile-modal/mobile-modal.service';

interface Outcome<Row extends BaseResource> {
  /** Comes twice when an earlier answer is known: only the last one is `loaded`. */
  answer: (list: BaseCollection<Row>) => void;
  failure: (err: unknown) => void;
}

/** What the lists of both layouts have in common: the newest request alone counts. */
export abstract class ListLoader<Row extends BaseResource> {
  private readonly logger = new Logger('ListLoader');
  private readonly dialogs = inject(MobileModalService);
  private readonly screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private running = Subscription.EMPTY;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.running.unsubscribe());
  }

  protected get isBusy(): boolean {
    return !this.running.closed;
  }

  protected follow(answers: Observable<BaseCollection<Row>>, { answer, failure }: Outcome<Row>): void {
    this.running.unsubscribe();
    this.running = answers.subscribe({
      next: (list) => {
        answer(list);
        if (list.loaded) this.uncoverDialog();
      },
      error: (err: unknown) => {
        this.logger.error('err', err);
        failure(err);
        this.uncoverDialog();
      },
    });
  }

  /** A list in a dialog is covered until it has loaded. The dialog on top may be another screen's. */
  private uncoverDialog(): void {
    const uncover = () => {
      const frame = this.dialogs.getLastActiveModalInstance()?.modalWrapper().nativeElement;
      if (frame && this.screen.contains(frame)) this.dialogs.hideLoader();
    };
    afterNextRender(uncover, { injector: this.injector });
  }
}
