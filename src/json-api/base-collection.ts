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

  /** Takes over a page. Page 1 replaces the rows, later pages add theirs. */
  infinitySync(collection: RecordList<Row>, pageEvent: PageEvent | null = null): void {
    if (pageEvent) tablePages.set(pageEvent.id, pageEvent.page);
    const { built, loaded, is_loading, page, meta, data } = collection.copy();
    Object.assign(this, { loaded, is_loading });
    // An empty list before the answer says nothing: the rows stay.
    if (!loaded && !data.length) return;
    if (page.currentPage === 1) this.data = [];
    this.merge(data);
    Object.assign(this, { built, page, meta });
    if (loaded) this.#errors.set([]);
  }

  /** For a failed load with no rows to show: neither placeholders nor the empty state. The next answer forgets it. */
  errorHandle(errors: unknown): void {
    this.#errors.set([errors].flat());
    Object.assign(this, { data: [], loaded: true, is_loading: false });
  }
}
