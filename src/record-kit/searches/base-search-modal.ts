import { computed, Directive, model, signal, type OnInit, type Signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BaseCollection, PageEvent } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { PhoneList } from '../../kit/lists/phone-list';

/** The chosen records, in the order in which they were chosen. */
export interface Selection<Row> {
  data: readonly Row[];
}

/**
 * A dialog in which the user looks for records and chooses one or several. It closes with a new selection: what the
 * opener handed in stays as it was.
 */
@Directive()
export abstract class BaseSearchModal<Row extends BaseResource = BaseResource> extends BaseModal implements OnInit {
  /** "single" closes the dialog with the first record chosen; anything else lets the user choose several. */
  readonly type = model<'single' | 'multiple'>();
  readonly selectedResources = model<Selection<Row>>({ data: [] });
  /** The most records that may be chosen. */
  readonly limitSelect = model<number>();
  /** Shown beside the number of chosen records. */
  readonly maxSelect = model<number | string>();
  /** "view" lets nobody choose. */
  readonly action = model<'search' | 'view'>('search');

  readonly keyword = signal('');
  private readonly pages = new PhoneList<Row>((page) => this.requestPage(page), true);
  readonly loadedResource: BaseCollection<Row> = this.pages.list;
  readonly tableId = this.pages.tableId;
  /** What the list shows. */
  readonly rows: Signal<readonly Row[]> = computed(() => this.loadedResource.data);

  ngOnInit(): void {
    this.onInit();
  }

  /** Dialogs that have something to prepare hand over false and load the first page themselves. */
  onInit(load = true): void {
    if (load) this.loadJsonResource();
  }

  /** The next page for the list's event, else the first one. */
  loadJsonResource(event?: PageEvent): void {
    if (event) this.pages.loadNext(event);
    else this.pages.load();
  }

  searchTypeEvent(keyword: string | null): void {
    this.keyword.set(keyword ?? '');
    this.loadJsonResource();
  }

  clearSearch(): void {
    this.searchTypeEvent(null);
  }

  findJsonResource({ id }: Row): Row | undefined {
    return this.selectedResources().data.find((chosen) => chosen.id === id);
  }

  /** The click on a row. */
  manageJsonResource(record: Row): void {
    if (this.action() === 'view') return;
    const { data } = this.selectedResources();
    const limit = this.limitSelect() ?? Infinity;
    if (this.findJsonResource(record)) {
      this.selectedResources.set({ data: data.filter(({ id }) => id !== record.id) });
    } else if (this.type() === 'single') {
      this.selectedResources.set({ data: limit > 0 ? [record] : [] });
      if (limit > 0) this.save(this.selectedResources());
    } else if (data.length < limit) {
      this.selectedResources.set({ data: [...data, record] });
    }
  }

  protected abstract requestPage(page: number): Observable<BaseCollection<Row>>;
}
