/*
 * Offers to end the session on all devices or on this one, and carries out the choice. Opening
 * first asks about unsaved changes, then gives each of the two dialog buttons its own call to
 * leave. That method waits for the logout before it moves to the sign-in page.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { UnsavedChanges } from '../../../kit/page/unsaved-changes';
import { AuthenticationService } from '../authentication.service';

/** Asks whether to sign out here or everywhere, and does it. */
@Injectable({ providedIn: 'root' })
export class SignOutSheet {
  private readonly logger = new Logger('SignOutSheet');
  private readonly router = inject(Router);
  private readonly document = inject(DOCUMENT);
  private readonly authentication = inject(AuthenticationService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly unsavedChanges = inject(UnsavedChanges);

  async open(): Promise<void> {
    if (!(await this.unsavedChanges.mayBeDropped())) return;
    // The chain is not awaited, so open() may resolve while the dialog is still up. The close
    // button is a choice as well: it signs out this device.
    this.confirmation
      .setTitle('Logout')
      .setLabel(
        'This will log you out of your profile. You can log out of any other device you`re currently logged in on with this profile.',
      )
      .setConfirmButtonLabel('All devices')
      .setConfirmButtonEvent(() => this.leave('all'))
      .setCloseButtonLabel('From device')
      .setCloseButtonEvent(() => this.leave('current'))
      .open()
      .catch((err: unknown) => this.logger.debug('closed', err));
  }

  async leave(device: 'current' | 'all'): Promise<void> {
    // Stands outside the try: when the logout fails, the rejection goes to the caller and the page
    // stays.
    await firstValueFrom(this.authentication.logout(true, device));
    try {
      // Takes the place of the current history entry, so that Back does not lead to the page just
      // left.
      await this.router.navigate(['/auth/login'], { replaceUrl: true });
    } catch (err) {
      this.logger.error('err', err);
      // Without a connection the sign-in page may not come. What the user has left must not stay in sight.
      this.document.defaultView?.location.replace('/auth/login');
    }
  }
}
