import { DestroyRef, Directive, effect, inject, signal, untracked, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormArray } from '@angular/forms';
import { finalize, takeLast, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { escapeMarkup } from '../../kit/dialogs/confirmation/escape-markup';
import { FormService } from '../../kit/forms/form.service';
import { BaseFormControl } from '../../kit/inputs/base-form-control';
import type { RecordLike } from '../../kit/inputs/compare-values';
import { CurrentSession } from '../../core/session/current-session';
import { chosenRecords, replaceRows, selectionRow, type SelectionRow } from '../../kit/inputs/selection-row';

export interface RecordList<Item extends RecordLike = RecordLike> {
  data: readonly Item[];
}

/** Fills a form array with the salon's records, one row each, and ticks those that the form's record is linked to. */
@Directive()
export abstract class LoadedCheckboxList<Item extends RecordLike> extends BaseFormControl {
  /** The records to tick. A new list sets all ticks anew; a fresh answer keeps those of the user. */
  protected abstract readonly selected: Signal<RecordList<Item>>;

  protected readonly isAnswered = signal(false);
  protected readonly logger: Logger;
  private readonly business = inject(CurrentSession).business;
  private readonly destroyRef = inject(DestroyRef);
  private readonly forms = inject(FormService);
  private records: readonly Item[] | null = null;

  constructor(name: string) {
    super();
    this.logger = new Logger(name);
    effect(() => {
      const linked = this.selected().data.map(({ id }) => id);
      untracked(() => this.setUpFormArray(linked));
    });
  }

  get resourceArray(): FormArray<SelectionRow<Item>> {
    return this.form as FormArray<SelectionRow<Item>>;
  }

  /** What a form saves. */
  getSelectedRecords(): readonly Item[] {
    const { data: linked } = this.selected();
    return this.records ? chosenRecords(this.resourceArray, linked) : linked;
  }

  override onInit(): void {
    super.onInit();
    this.load();
  }

  protected load(): void {
    const business = this.business();
    if (!business) return;
    // Earlier answers come from the cache, or before a failure.
    this.request(business.id)
      .pipe(takeLast(1), finalize(this.forms.awaitChoices(this.form)), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data }) => {
          this.records = data;
          this.isAnswered.set(true);
          this.setUpFormArray(this.getSelectedRecords().map(({ id }) => id));
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  protected abstract request(businessId: string): Observable<RecordList<Item>>;

  /** What its row says, among all rows. */
  protected abstract getName(record: Item, all: readonly Item[]): string;

  private setUpFormArray(ticked: readonly string[]): void {
    const { records } = this;
    if (!records) return;
    replaceRows(
      this.resourceArray,
      records.map((record) =>
        selectionRow(record, escapeMarkup(this.getName(record, records)), ticked.includes(record.id)),
      ),
    );
  }
}
