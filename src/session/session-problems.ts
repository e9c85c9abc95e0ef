import { HttpErrorResponse } from '@angular/common/http';

/** The session lacks something that only its user can add or choose, on the page named. */
export class SessionIncomplete extends Error {
  constructor(
    message: string,
    readonly page: '/businesses' | '/locations',
  ) {
    super(message);
  }
}

/** The server could not answer: nothing is wrong with the sign-in, and the same request may work in a while. */
export function isServerAway(err: unknown): err is HttpErrorResponse {
  return err instanceof HttpErrorResponse && (err.status === 0 || err.status >= 500);
}
