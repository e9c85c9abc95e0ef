import type { Files } from '../files';
import type { Language } from '../texts/translate';
import type { Row, Store } from './store';

/** What a request may look at: the data, who asks, and the ways to the outside. */
export interface Context {
  store: Store;
  /** The signed-in user; none for the few requests that need no sign-in. */
  user: Row | null;
  /** In which the request wants its answer. */
  language: Language;
  files: Files;
  events: Events;
}

/** Realtime events for the people who are signed in. */
export interface Events {
  publishToUser(userId: string, event: string, data: unknown): void;
}
