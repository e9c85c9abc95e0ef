/*
 * Lets visitors without credentials through and sends everybody else to the start page.
 */
import { inject, Injectable } from '@angular/core';
import { Router, type ActivatedRouteSnapshot, type CanActivate, type RouterStateSnapshot } from '@angular/router';
import { CredentialsService } from '../../core/session/credentials.service';

/** Keeps signed-in users away from the pages for guests. */
@Injectable({ providedIn: 'root' })
export class GuestGuard implements CanActivate {
  private readonly credentials = inject(CredentialsService);
  private readonly router = inject(Router);

  canActivate(_: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): boolean {
    if (!this.credentials.isAuthenticated()) return true;
    // The refused address goes along as the redirect parameter. The guard starts this navigation
    // itself, so it answers false to end the one it was asked about.
    void this.router.navigate(['/'], { queryParams: { redirect: url }, replaceUrl: true });
    return false;
  }
}
