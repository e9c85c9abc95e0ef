import { AsyncSubject, type Observable } from 'rxjs';

/** Sends a request once, whether or not anybody listens. Whoever listens, even later, hears how it ended. */
export function sendNow<Answer>(request: Observable<Answer>): Observable<Answer> {
  const outcome = new AsyncSubject<Answer>();
  request.subscribe(outcome);
  return outcome.asObservable();
}
