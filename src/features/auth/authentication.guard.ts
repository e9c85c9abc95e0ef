import { inject, Injectable } from '@angular/core';
import { RedirectCommand, Router } from '@angular/router';
import { LayoutEnum } from '../../styles/style.enums';
import { Logger } from '../../core/log/logger';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { SessionEnd } from '../../core/session/session-end';
import { CredentialsService } from '../../core/session/credentials.service';

/** Keeps visitors who are not signed in out of the application, and remembers where they wanted to go. */
@Injectable({ providedIn: 'root' })
export class AuthenticationGuard {
  private readonly logger = new Logger('AuthenticationGuard');
  private readonly credentials = inject(CredentialsService);
  private readonly layout = inject(LOADED_LAYOUT);
  private readonly router = inject(Router);
  private readonly sessionEnd = inject(SessionEnd);

  /** Asked before the application's own code is fetched: visitors do without it. */
  canMatch(): true | RedirectCommand {
    if (this.credentials.isAuthenticated()) return true;
    this.logger.error('Not authenticated, redirecting and adding redirect url...');
    this.sessionEnd.next();
    const page = this.layout === LayoutEnum.mobile ? '/intro' : '/auth/login';
    const redirect = this.router.currentNavigation()?.extractedUrl.toString() ?? '/';
    return new RedirectCommand(this.router.createUrlTree([page], { queryParams: { redirect } }), { replaceUrl: true });
  }
}
