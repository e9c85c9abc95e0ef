import type { Context } from './context';
import type { Format } from './formats';
import type { SentResource } from './save';
import type { Row } from './store';

export type Attributes = Record<string, unknown>;
export type FilterValue = string | string[];
export type Filters = Record<string, FilterValue>;

/** The type of a to-one that may lead to a record of any type. */
export const anyType = '*';

/** One type of record: what it holds, and what its lists and saves do beyond the general rules. */
export interface RecordType {
  type: string;
  /**
   * The attributes that clients may set, with the values of a new record. One named `x_id` mirrors the to-one `x`;
   * its kind (text or number) is that of the value given here.
   */
  attributes: Attributes;
  /** Attributes that only the server sets. What clients send for them is ignored. */
  computed?: Attributes;
  /** Attributes that read differently from how they are kept. Lists sort by what is read. */
  read?: Record<string, (row: Row, context: Context) => unknown>;
  /** How attributes are kept, whatever form they are sent in. */
  formats?: Record<string, Format>;
  /** To-one relationships and their types. */
  one?: Record<string, string>;
  /** To-many relationships: "TYPE" keeps the list here, "TYPE.RELATIONSHIP" is the other side of that relationship. */
  many?: Record<string, string>;
  /**
   * Relationships that are worked out. Nobody can set them, unless `accept` takes what is sent. A to-one stands in `one`
   * as well.
   */
  derived?: Record<string, (row: Row, context: Context) => Row[]>;
  /** Relationships whose sent records are not simply linked or saved. */
  accept?: Record<string, (row: Row, sent: SentResource[], context: Context) => void>;
  /** Only the server makes and changes these records. */
  fixed?: boolean;
  /** Attributes without which a record is refused. */
  required?: string[];
  /** The to-ones that lead to the business when there is no `business` relationship; the first one set counts. */
  belongsTo?: string[];
  filters?: Record<string, (row: Row, value: FilterValue, context: Context) => boolean>;
  /** Ways to the record that a list filter names, where no relationship leads there: `client_id` → "clients.client". */
  ways?: Record<string, string>;
  /** The to-one whose record answers all filters that `filters` does not name. */
  filteredBy?: string;
  /** Further texts that keywords find. */
  keywords?: (row: Row, context: Context) => unknown[];
  /** List filters that leave the rows alone and thin out one of their relationships. */
  narrows?: Record<string, (linked: Row, filters: Filters) => boolean>;
  sorts?: Record<string, (row: Row, context: Context) => unknown>;
  /** Order of lists that name none. */
  defaultSort?: string;
  /** Whether a row counts as deleted, where that depends on another record. */
  deleted?: (row: Row, context: Context) => boolean;
  /** The day on which date filters place the record, "YYYY-MM-DD". */
  day?: (row: Row, context: Context) => string;
  /** Who may see a record, where belonging to one of the user's businesses is not the answer. */
  visible?: (row: Row, context: Context) => boolean;
  /** What a list's `meta` holds besides its page. */
  meta?: (context: Context) => Attributes;
  /** Reasons to refuse a save, by attribute. Asked before anything changes; `row` is the stored record, if any. */
  refuse?: (
    attributes: Attributes,
    context: Context,
    row: Row | undefined,
    sent: SentResource,
  ) => Record<string, string>;
  /** Reasons to keep a record that somebody wants to delete, by attribute. */
  refuseDeletion?: (row: Row) => Record<string, string>;
  /** What a new record starts with, before the records nested in it are saved. */
  created?: (row: Row, context: Context) => void;
  /** What a save, a deletion or a restoration sets off. `before` is the record as it was; none for a new one. */
  saved?: (row: Row, context: Context, before: Row | undefined) => void;
}
