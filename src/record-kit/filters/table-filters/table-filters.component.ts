import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule, type AbstractControl, type FormGroup } from '@angular/forms';
import { debounceTime, distinctUntilChanged, merge, skip, startWith, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import type { ListQuery } from '../../../json-api/request';
import { isSame } from '../../../json-api/values';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { FilterFieldComponent } from '../filter-field/filter-field.component';
import { FilterTypeEnum } from '../../../kit/filters/filter-type.enum';
import { FilterService } from '../../../kit/filters/filter.service';

/** The kinds that have a control beside the list; a change of any other in the dialog applies at once all the same. */
const inlineTypes = [
  FilterTypeEnum.keywords,
  FilterTypeEnum.service_category,
  FilterTypeEnum.client_groups,
  FilterTypeEnum.location,
  FilterTypeEnum.employee,
  FilterTypeEnum.select,
];
const typingPause = 1000;

/** The quick filters of a list, which apply as soon as they change. */
@Component({
  selector: 'vn-table-filters',
  imports: [FilterFieldComponent, ReactiveFormsModule],
  templateUrl: './table-filters.component.html',
  styleUrl: './table-filters.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VnTableFiltersComponent implements OnInit {
  /** The screen's own object, which the table has too. */
  readonly query = input.required<ListQuery>();
  readonly stateChange = output<ListQuery>();

  protected readonly types = FilterTypeEnum;
  protected filterForm!: FormGroup;
  protected inlineFilters: BaseFilter[] = [];
  private quickFilters: BaseFilter[] = [];
  private readonly logger = new Logger('VnTableFiltersComponent');
  private readonly service = inject(FilterService);
  private readonly destroyRef = inject(DestroyRef);

  // Not before: the screen brings its filters when it initialises.
  ngOnInit(): void {
    this.quickFilters = this.service
      .getFilters()
      .filter((filter) => filter.isQuickFilter() && !filter.isHidden() && !filter.hasMultipleParameters());
    this.inlineFilters = this.quickFilters.filter((filter) => inlineTypes.includes(filter.getType()));
    this.filterForm = this.service.getForm();
    merge(...this.quickFilters.map(changesOf))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: () => this.apply(), error: (err: unknown) => this.logger.error('err', err) });
  }

  apply(): void {
    for (const filter of this.quickFilters) {
      this.service.set(filter.getParameterName(0), (filter.getFormControl() as AbstractControl).value);
    }
    this.service.updateRoute();
    const query = this.query();
    const remotefilter = this.service.getRemoteFilters();
    // After a failed load the filters go back to those of the rows.
    if (isSame(query.remotefilter, remotefilter)) return;
    query.remotefilter = remotefilter;
    query.page = { ...query.page, number: 1 };
    this.stateChange.emit(query);
  }
}

/** Applying writes the control again: only a value that differs from the one before counts. */
function changesOf(filter: BaseFilter): Observable<unknown> {
  const { value, valueChanges } = filter.getFormControl() as AbstractControl<unknown>;
  const changes =
    filter.getType() === FilterTypeEnum.keywords ? valueChanges.pipe(debounceTime(typingPause)) : valueChanges;
  return changes.pipe(startWith(value), distinctUntilChanged(), skip(1));
}
