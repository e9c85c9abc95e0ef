import type { BaseFilter } from '../../../kit/filters/base-filter';
import type { Period } from './periods';
import type { SeriesUnit } from './series';

/** One figure of each row. All titles are translation keys. */
export interface Figure {
  field: 'count' | 'amount' | 'unique_users' | 'sessions';
  title: string;
  /** The head of its column in the table, where that differs. */
  columnTitle?: string;
  /** Names the sum below the chart. */
  sumTitle: string;
  type: 'column' | 'line';
  /** For the phone's table, which shows several figures in one column. */
  phone?: { index: number; title?: string; icon: string };
}

/** What tells one report with a chart from another. `app-chart-report` does the rest. */
export interface ChartReport {
  /** The group and the name of the report, as the address of its rows writes them. */
  path: string;
  title: string;
  /** What a row stands for: a day, a month, or the person in this attribute. */
  rows: SeriesUnit | 'employee' | 'recipient';
  rowTitle: string;
  figures: readonly Figure[];
  filters: () => BaseFilter[];
  period?: Period;
  /** Counts the points of the chart. */
  shownTitle?: string;
  /** The server sends no totals: those of the chart show. */
  sumsChart?: boolean;
  /** The list to which a row leads. */
  records?: { path: string; title: string; takesFilters?: boolean };
  /** Shows while no filter is set and there are no rows. */
  notAddedTitle: string;
  /** Rows can come about from here. */
  canBook?: boolean;
}
