import { inject, Injector, type Type } from '@angular/core';
import type { SessionService } from '../../session/session.service';

let type: Type<SessionService> | undefined;

/** The session stands on data services, and these ask it too: so it tells them of itself once its code is there. */
export function registerSession(session: Type<SessionService>): void {
  type = session;
}

/** Ask the session only once a data service works, not while it is created. */
export function injectLaterSession(): () => SessionService {
  const injector = inject(Injector);
  return () => {
    if (!type) throw new Error('The code of the session is not loaded');
    return injector.get(type);
  };
}
