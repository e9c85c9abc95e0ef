import { HttpParams } from '@angular/common/http';
import {
  computed,
  inject,
  Injectable,
  InjectionToken,
  Injector,
  signal,
  type Provider,
  type Type,
} from '@angular/core';
import { FormControl, FormGroup, type AbstractControl } from '@angular/forms';
import { Subject } from 'rxjs';
import { BackdropStyleEnum } from '../../styles/style.enums';
import { CodeLoader } from '../../core/code/code-loader.service';
import { Logger } from '../../core/log/logger';
import { isMobile } from '../../core/platform/is-mobile';
import { StorageService } from '../../core/storage/storage.service';
import { followed } from '../forms/followed';
import type { ListQuery } from '../../json-api/request';
import { DialogStack } from '../dialogs/dialog-stack.service';
import type { BaseFilter } from './base-filter';
import { DateRangeFilter } from './date-range.filter';
import { FilterAddress } from './filter-address.service';
import { ShownFilters } from './shown-filters';
import type { SortOption } from './sort-option';

const storageNamespace = 'filters';
const defaultPageSize = 15;

/**
 * The filters and the order of one list. Every feature module and every dialog has a service of its own; each list that
 * opens there brings its filters with `init`. They stand in the address, so that a list comes back as it was left.
 */
@Injectable({ providedIn: 'root' })
export class FilterService {
  /** The saved values apply now, or there are none to wait for. Only lists with a key for them hear it. */
  readonly saveableLoadedEmitter = new Subject<void>();

  private readonly logger = new Logger('FilterService');
  private readonly address = inject(FilterAddress);
  private readonly storage = inject(StorageService);
  private readonly dialogs = inject(DialogStack);
  private readonly injector = inject(Injector);

  private readonly _filters = signal<readonly BaseFilter[]>([]);
  private readonly _sorts = signal<readonly SortOption[] | null>(null);
  private readonly _sortFromControl = new FormControl<string | null>(null);
  private readonly _filterForm = computed(() => this.createForm());
  private updateRoutes = true;
  private saveableKey: string | null = null;
  private openDialog: Promise<void> | null = null;

  /** `saveableKey` names the place on the device where the values are kept for the next time. */
  init(
    filters: readonly BaseFilter[],
    sorts: readonly SortOption[] | null = null,
    updateRoutes = true,
    saveableKey: string | null = null,
  ): this {
    this.logger.debug('init', saveableKey);
    this.updateRoutes = updateRoutes;
    return this.setSorts(sorts).setFilters(filters).saveable(saveableKey);
  }

  getFilters(): readonly BaseFilter[] {
    return this._filters();
  }

  /** Those that the user set, and that change the list. */
  getActiveFilters(): BaseFilter[] {
    return this._filters().filter((filter) => !filter.isHidden() && filter.getQueryTexts().length);
  }

  getFilterByParameterName(name: string): BaseFilter | undefined {
    return this._filters().find((filter) => filter.getParameterNames().includes(name));
  }

  setFilters(filters: readonly BaseFilter[]): this {
    this._filters.set(filters);
    this.loadFromRequest();
    return this;
  }

  getSorts(): readonly SortOption[] | null {
    return this._sorts();
  }

  setSorts(sorts: readonly SortOption[] | null): this {
    this._sorts.set(sorts);
    this.setSortFormControlValue(null);
    return this;
  }

  /** "first_name", or "-first_name" for descending. */
  getSort(): string | null {
    return followed(this._sortFromControl).value;
  }

  setSortFormControlValue(sort: string | null): void {
    this._sortFromControl.setValue(sort);
  }

  /** The controls of all filters by parameter name, "sort" and, with a range of days, "date_range_shortcut". */
  getForm(): FormGroup {
    for (const filter of this._filters()) if (filter instanceof DateRangeFilter) filter.recogniseShortcut();
    return this._filterForm();
  }

  /** Gives a value to the sort, or to the filter that has this parameter. */
  set(name: string, value: unknown): void {
    this.logger.debug('set', name, value);
    // The shortcut follows the days.
    if (name === 'date_range_shortcut') return;
    if (name === 'sort') return this.sortBy(value);
    const filter = this.getFilterByParameterName(name);
    if (!filter) return this.logger.error(`Set: Filter not found with parameter ${name}`);
    if (filter.isHidden()) return this.logger.debug('filter is hidden', name);
    if (filter.hasMultipleParameters()) filter.setFormControlValueByParameterName(value, name);
    else filter.setFormControlValue(value);
  }

  clearFiltersValue(): void {
    this.setSortFormControlValue(null);
    for (const name of this.getVisibleNames()) this.set(name, null);
    this.save();
    this.updateRoute();
  }

  /** The number of parameters that the user set: a range with both days counts twice. */
  count(): number {
    return Object.keys(this.getRouteParams()).length;
  }

  /** What the user set, as it stands in the address. */
  getRouteParams(): Record<string, string> {
    return this.getRemoteFilters(false);
  }

  getRequestHttpParams(includeHidden = true): HttpParams {
    return new HttpParams({ fromObject: this.getRemoteFilters(includeHidden) });
  }

  getRemoteFilters(includeHidden = true): Record<string, string> {
    const filters = this._filters().filter((filter) => includeHidden || !filter.isHidden());
    return Object.fromEntries(filters.flatMap((filter) => filter.getQueryTexts()));
  }

  /** A copy of the list's query for page 1, with the filters and the order of now. */
  getQuery<Query extends ListQuery>(
    query?: Query,
  ): Query & Required<Pick<ListQuery, 'page' | 'remotefilter' | 'sort'>> {
    return {
      ...query!,
      page: { number: 1, size: query?.page?.size || defaultPageSize },
      remotefilter: this.getRemoteFilters(),
      sort: [this.getSort()],
    };
  }

  /** What a page sets while it opens replaces the address: a new one would be a step back to nowhere. */
  updateRoute(replaceUrl = false): void {
    if (this.updateRoutes) this.address.write(this.getRouteParams(), this.getSort(), replaceUrl);
  }

  /**
   * Resolves when the dialog has changed the filters: load the list then. Rejects when it was dismissed, which nobody has
   * to handle.
   */
  openFilter(): Promise<void> {
    // A second tap while the dialog is on its way must not open another.
    this.openDialog ??= this.showDialog().finally(() => (this.openDialog = null));
    this.openDialog.catch(() => undefined);
    return this.openDialog;
  }

  loadFromRequest(): void {
    if (!this.updateRoutes) return;
    for (const [name, text] of this.address.read()) {
      if (name === 'sort' || this.getFilterByParameterName(name)) this.set(name, text);
      // Links carry more than filters, and users write what they like: no fault of the application.
      else this.logger.warn(`Set: Filter not found with parameter ${name}`);
    }
  }

  isSaveable(): boolean {
    return !!this.saveableKey;
  }

  /** Keeps what the visible filters show for the next time. */
  save(): void {
    if (!this.saveableKey) return;
    const values = this.getVisibleNames().map((name) => [name, this.getShownValue(name)] as const);
    const given = Object.fromEntries(values.filter(([, value]) => value !== null && value !== undefined));
    this.storage.set(this.saveableKey, given, storageNamespace).then(
      () => this.logger.debug('Filters saved...'),
      (err: unknown) => this.logger.error('Filters save error', err),
    );
  }

  /** Applies what was saved under the key, a moment later. */
  saveable(key: string | null): this {
    this.saveableKey = key;
    if (key) void this.loadSaved(key);
    return this;
  }

  private async showDialog(): Promise<void> {
    const options = isMobile()
      ? { windowClass: 'modal-slide-up', scrollable: true }
      : { windowClass: 'modal-filter modal-slide-left', backdropClass: BackdropStyleEnum.style1, scrollable: true };
    const dialog =
      this.injector.get(FILTER_DIALOG, null) ??
      (
        await this.injector
          .get(CodeLoader)
          .load(() => import('../../record-kit/filters/modal-filter/modal-filter.component'))
      ).ModalFilterComponent;
    // A shortcut of days and the quick filters apply while the dialog is still open.
    const before = new ShownFilters(this);
    try {
      await this.dialogs.open(dialog, {}, { ...options, injector: this.injector }).result;
    } catch (reason) {
      before.putBack();
      throw reason;
    }
  }

  private async loadSaved(key: string): Promise<void> {
    try {
      const saved = await this.storage.get<Record<string, unknown>>(key, {}, storageNamespace);
      if (this.saveableKey !== key) return;
      for (const [name, value] of Object.entries(saved)) this.set(name, value);
    } catch (err) {
      this.logger.error('err', err);
    }
    this.saveableLoadedEmitter.next();
  }

  /** The address may ask for an order that the list does not know. */
  private sortBy(value: unknown): void {
    const field = String(value ?? '').replace(/^-/, '');
    if (!field) this.setSortFormControlValue(null);
    else if (this._sorts()?.some((sort) => sort.field === field)) this.setSortFormControlValue(String(value));
  }

  private getShownValue(name: string): unknown {
    return this._filterForm().get([name])?.value;
  }

  private getVisibleNames(): string[] {
    return this._filters().flatMap((filter) => (filter.isHidden() ? [] : filter.getParameterNames()));
  }

  private createForm(): FormGroup {
    const controls: Record<string, AbstractControl> = {};
    for (const filter of this._filters()) {
      const filterControls = [filter.getFormControl()].flat();
      filter.getParameterNames().forEach((name, position) => (controls[name] ??= filterControls[position]!));
      if (filter instanceof DateRangeFilter) controls['date_range_shortcut'] = filter.shortcut;
    }
    return new FormGroup({ ...controls, sort: this._sortFromControl });
  }
}

/** The filter dialog, which features bring with them: it opens at once. Elsewhere it is fetched. */
export const FILTER_DIALOG = new InjectionToken<Type<unknown>>('filter dialog');

/** For every dialog: the address belongs to the page below, and so do the page's filters. */
export const dialogFilters: Provider[] = [
  FilterService,
  {
    provide: FilterAddress,
    useValue: { read: () => [], write: () => undefined } satisfies Pick<FilterAddress, 'read' | 'write'>,
  },
];
