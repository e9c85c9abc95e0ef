import { inject, Injector } from '@angular/core';
import { SessionService } from '../session/session.service';

/** The session stands on data services, so these may ask for it only once they work, not while they are created. */
export function injectLaterSession(): () => SessionService {
  const injector = inject(Injector);
  return () => injector.get(SessionService);
}
