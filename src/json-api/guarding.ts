import { HttpErrorResponse } from '@angular/common/http';
import { lastValueFrom, type Observable } from 'rxjs';
import { Logger } from '../core/log/logger';

const logger = new Logger('guarding');
let isQuietNow = false;

/** Whether the request that goes out now is one that its user has not asked for. */
export function isQuiet(): boolean {
  return isQuietNow;
}

/** The requests that go out at this call fail without a notice: nobody asked for them, and some users may not look. */
export function quietly<Result>(send: () => Result): Result {
  const before = isQuietNow;
  isQuietNow = true;
  try {
    return send();
  } finally {
    isQuietNow = before;
  }
}

/** Without a connection or a session nothing else would succeed either: that is always told. */
export function isCutOff(err: unknown): boolean {
  return err instanceof HttpErrorResponse && [0, 401].includes(err.status);
}

/**
 * Asks what a save should know but can do without. Nothing when the server refuses to tell or fails. The request has to go
 * out at the call of `question`.
 */
export async function ask<Answer>(question: () => Observable<Answer>): Promise<Answer | undefined> {
  try {
    return await quietly(() => lastValueFrom(question()));
  } catch (err) {
    if (isCutOff(err)) throw err;
    logger.warn('err', err);
    return undefined;
  }
}

/**
 * Asks what would cost a colleague's money if nobody knew it. Only for whoever may not look the save goes on without: a
 * fault is tried once more, and then told.
 */
export async function askWhatMatters<Answer>(question: () => Observable<Answer>): Promise<Answer | undefined> {
  try {
    return await quietly(() => lastValueFrom(question()));
  } catch (err) {
    if (isCutOff(err)) throw err;
    if (err instanceof HttpErrorResponse && [403, 404, 405].includes(err.status)) return undefined;
    return lastValueFrom(question());
  }
}
