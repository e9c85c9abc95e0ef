/*
 * Holds what the search lists for single record types have in common: their inputs, the optional
 * settings and the usual request filter. A subclass supplies the texts, the loader, the way to add
 * a record and the earlier choice, and uses the shared template with `searchListImports`. It can
 * declare its label as an input, because a signal is itself a function that returns a string.
 */
import { Directive, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { TranslatePipe } from '../../core/texts/translator';
import { CurrentSession } from '../../core/session/current-session';
import { BaseFormControl } from '../../kit/inputs/base-form-control';
import type { RecordLike } from '../../kit/inputs/compare-values';
import type { Answer } from '../selects/record-select';
import { FormSearchListComponent } from './form-search-list.component';

/** What the shared template places. */
export const searchListImports = [FormSearchListComponent, TranslatePipe];

/** A search list for one type of records. */
@Directive()
export abstract class SearchListWrapper<Row extends RecordLike> extends BaseFormControl<Row> {
  readonly controlName = input.required<string>();
  readonly type = input<'checkbox' | 'radio'>('checkbox');
  readonly hideSearch = input(false);
  readonly awaitFormControlName = input<string>();

  /** Translation keys. */
  abstract readonly label: () => string;
  protected abstract readonly placeholder: string;
  /**
   * A subclass that wants another value overrides the field, as the list of locations does.
   */
  protected readonly forceLoad: boolean = false;
  protected readonly customLabel?: (record: Row) => string;
  protected readonly customSubLabel?: (record: Row) => string;

  private readonly business = inject(CurrentSession).business;

  /** The records chosen before. */
  protected abstract getSelected(): { data: readonly Row[] };

  protected abstract readonly load: (keyword: string) => Observable<Answer<Row>>;

  protected abstract readonly add: () => Promise<unknown>;

  /**
   * For business '2', 'west' gives active 1, business_id '2' and keywords 'west'; an empty keyword
   * leaves the last entry out. The business is read at each call, and without one its id is
   * undefined.
   */
  protected filtersFor(keyword: string): Record<string, unknown> {
    return { active: 1, business_id: this.business()?.id, ...(keyword ? { keywords: keyword } : {}) };
  }
}
