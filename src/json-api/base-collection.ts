import { signal } from '@angular/core';
import type { Meta } from './document';
import { firstPage, RecordList, type Listed, type Page } from './record-list';
import { tablePages } from './table-pages';

export interface PageEvent {
  /** The id of the phone table that asked. */
  id: string;
  page: number;
}

/** A list for screens. Templates follow its fields, so give them new values instead of changing the old ones. */
export class BaseCollection<Row extends Listed> extends RecordList<Row> {
  built = false;

  readonly #data = signal<Row[]>([]);
  readonly #loaded = signal(false);
  readonly #isLoading = signal(false);
  readonly #page = signal<Page>(firstPage);
  readonly #meta = signal<Meta>({});
  readonly #errors = signal<unknown[]>([]);
  /** The rows come from an earlier answer: the next one replaces them all. */
  #isEarlier = false;

  static from<Row extends Listed>(list: RecordList<Row>): BaseCollection<Row> {
    const { data, built, loaded, is_loading, page, meta } = list;
    return Object.assign(new BaseCollection<Row>(), { data, built, loaded, is_loading, page, meta });
  }

  get data(): Row[] {
    return this.#data();
  }

  set data(data: Row[]) {
    this.#data.set(data);
  }

  get loaded(): boolean {
    return this.#loaded();
  }

  set loaded(loaded: boolean) {
    this.#loaded.set(loaded);
  }

  get is_loading(): boolean {
    return this.#isLoading();
  }

  set is_loading(isLoading: boolean) {
    this.#isLoading.set(isLoading);
  }

  get page(): Page {
    return this.#page();
  }

  set page(page: Page) {
    this.#page.set(page);
  }

  get meta(): Meta {
    return this.#meta();
  }

  set meta(meta: Meta) {
    this.#meta.set(meta);
  }

  /** Why the last load failed. */
  get errors(): unknown[] {
    return this.#errors();
  }

  showSkeleton(): boolean {
    return !this.loaded && !this.showData();
  }

  showData(): boolean {
    return this.data.length > 0;
  }

  showNotFound(): boolean {
    return this.loaded && !this.showData() && !this.errors.length;
  }

  /** There is nothing to show, and no request that could change it. */
  hasFailed(): boolean {
    return this.loaded && this.errors.length > 0;
  }

  /**
   * Takes over a page. Page 1 replaces the rows, later pages add theirs in their order. What an earlier answer left of a
   * later page may hold deleted rows, so it only fills an empty list.
   */
  infinitySync(collection: RecordList<Row>, pageEvent: PageEvent | null = null): void {
    if (pageEvent) tablePages.set(pageEvent.id, pageEvent.page);
    const { built, loaded, is_loading, page, meta, data } = collection.copy();
    Object.assign(this, { loaded, is_loading });
    const isFirst = page.currentPage === 1;
    // An empty list before the answer says nothing: the rows stay.
    if (!loaded && (!data.length || (!isFirst && this.showData()))) return;
    if (isFirst || this.#isEarlier) this.data = [];
    this.#isEarlier = !loaded;
    this.addPage(data);
    Object.assign(this, { built, page, meta });
    if (loaded) this.#errors.set([]);
  }

  /** Rows that are listed already keep their place, unless the page has them in another order. */
  private addPage(rows: Row[]): void {
    const before = this.data;
    this.merge(rows);
    const ids = new Set(rows.map(({ id }) => id));
    const isInOrder = this.data.filter(({ id }) => ids.has(id)).every(({ id }, place) => id === rows[place]?.id);
    if (!isInOrder) this.data = [...before.filter(({ id }) => !ids.has(id)), ...rows];
  }

  /** For a failed load with no rows to show: neither placeholders nor the empty state. The next answer forgets it. */
  errorHandle(errors: unknown): void {
    this.#errors.set([errors].flat());
    Object.assign(this, { data: [], loaded: true, is_loading: false });
  }
}
