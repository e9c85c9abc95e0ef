import type { Context } from './context';
import type { Row } from './store';

export type Attributes = Record<string, unknown>;
export type FilterValue = string | string[];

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
  /** To-one relationships and their types. */
  one?: Record<string, string>;
  /** To-many relationships: "TYPE" keeps the list here, "TYPE.RELATIONSHIP" is the other side of that relationship. */
  many?: Record<string, string>;
  /** Relationships that depend on who asks. Nobody can set them. */
  derived?: Record<string, (row: Row, context: Context) => Row[]>;
  /** Attributes without which a record is refused. */
  required?: string[];
  /** The to-one that leads to the business when there is no `business` relationship. */
  belongsTo?: string;
  filters?: Record<string, (row: Row, value: FilterValue, context: Context) => boolean>;
  sorts?: Record<string, (row: Row, context: Context) => unknown>;
  /** Order of lists that name none. */
  defaultSort?: string;
  /** The day on which date filters place the record, "YYYY-MM-DD". */
  day?: (row: Row, context: Context) => string;
  /** Who may see a record, where belonging to one of the user's businesses is not the answer. */
  visible?: (row: Row, context: Context) => boolean;
  /** Reasons to refuse a save, by attribute. Asked before anything changes; `row` is the stored record, if any. */
  refuse?: (attributes: Attributes, context: Context, row: Row | undefined) => Record<string, string>;
  /** What a saved record sets off. */
  saved?: (row: Row, context: Context, save: { created: boolean }) => void;
}
