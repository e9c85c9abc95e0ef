import { HttpErrorResponse } from '@angular/common/http';

/** No connection, or a gateway that got no answer: the server may have done what was asked all the same. */
const lost = [0, 502, 503, 504];

export function isAnswerLost(err: unknown): boolean {
  return err instanceof HttpErrorResponse && lost.includes(err.status);
}
