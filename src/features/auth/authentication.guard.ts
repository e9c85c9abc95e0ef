import { inject, Injectable } from '@angular/core';
import { Router, type ActivatedRouteSnapshot, type CanActivate, type RouterStateSnapshot } from '@angular/router';
import { Logger } from '../../core/log/logger';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { LayoutEnum } from '../../core/enums/style.enums';
import { DialogStack } from '../../ui/dialogs/dialog-stack.service';
import { CredentialsService } from './credentials.service';

/** Keeps visitors who are not signed in out of the application, and remembers where they wanted to go. */
@Injectable({ providedIn: 'root' })
export class AuthenticationGuard implements CanActivate {
  private readonly logger = new Logger('AuthenticationGuard');
  private readonly credentials = inject(CredentialsService);
  private readonly layout = inject(LOADED_LAYOUT);
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogStack);

  canActivate(_: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): boolean {
    if (this.credentials.isAuthenticated()) return true;
    this.logger.error('Not authenticated, redirecting and adding redirect url...');
    this.dialogs.clear();
    const page = this.layout === LayoutEnum.mobile ? '/intro' : '/auth/login';
    void this.router.navigate([page], { queryParams: { redirect: url }, replaceUrl: true });
    return false;
  }
}
