import type { Meta } from './document';
import type { Copies } from './json-api-record';

/** What a list needs of its records. */
export interface Listed {
  id: string;
  copy(copies?: Copies): unknown;
}

export interface Page {
  currentPage: number;
  lastPage: number;
  perPage: number;
  total: number;
}

/** Records in order, with what the server says about the whole list. */
export abstract class RecordList<Row extends Listed> {
  abstract data: Row[];
  /** A save sends the list, even an empty one. Until then an empty list means "not known". */
  abstract built: boolean;
  /** The server's answer is in. */
  abstract loaded: boolean;
  /** A request is under way. */
  abstract is_loading: boolean;
  abstract page: Page;
  abstract meta: Meta;

  find(id: string): Row | undefined {
    return this.data.find((row) => row.id === id);
  }

  replaceOrAdd(record: Row): void {
    this.merge([record]);
  }

  /** Records take the place of those with the same id; the others follow at the end, and so does every new one. */
  protected merge(records: Row[]): void {
    const data = [...this.data];
    const places = new Map(data.map(({ id }, place) => [id, place]));
    for (const record of records) {
      const place = (record.id ? places.get(record.id) : undefined) ?? data.length;
      places.set(record.id, place);
      data[place] = record;
    }
    this.data = data;
  }

  /** A deep copy: what changes there never shows here. */
  copy(copies: Copies = new Map()): this {
    const { built, loaded, is_loading, page, meta } = this;
    const data = this.data.map((record) => record.copy(copies) as Row);
    return Object.assign(new (this.constructor as new () => this)(), { data, built, loaded, is_loading, page, meta });
  }

  trackBy(_index: number, record: Row): string {
    return record.id;
  }
}

export const firstPage: Readonly<Page> = { currentPage: 1, lastPage: 1, perPage: 0, total: 0 };
