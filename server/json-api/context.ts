import type { Row, Store } from './store';

/** What a request may look at: the data, who asks, and when. */
export interface Context {
  store: Store;
  /** The signed-in user; none for the few requests that need no sign-in. */
  user: Row | null;
}
