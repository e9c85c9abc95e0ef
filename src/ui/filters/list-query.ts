/** What a list asks of its data service. The screen owns it, and whatever it put in stays. */
export interface ListQuery {
  /** Counted from 1. */
  page?: { number?: number; size?: number };
  remotefilter?: Record<string, unknown>;
  /** Attributes, with "-" in front for descending order. */
  sort?: (string | null)[];
  [other: string]: unknown;
}
