/*
 * Wraps the steps of `vn-get-started` in a dialog with a greeting and a Cancel button. There are
 * two ways out here: the user cancels, which dismisses the dialog, or the router arrives at a page
 * outside `/welcome`, which closes it so that it does not cover that page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { BaseModal } from '../../../kit/dialogs/base-modal';

/** The first steps, in a dialog over the greeting. */
@Component({
  selector: 'app-form',
  standalone: false,
  template: `
    <vn-desktop-modal
      [autoShowLoader]="false"
      [hideCancelButton]="true"
      [title]="('Hello' | translate) + ' ' + user()?.attributes?.first_name"
    >
      <vn-desktop-modal-body>
        <div class="steps">
          <h2>{{ 'Almost ready to be used!' | translate }}</h2>
          <p>
            {{
              'This basic quick setup wizard will just configure a few basic settings to get started. It’s completely optional and shouldn’t take longer than a few minutes.'
                | translate
            }}
          </p>
          <vn-get-started />
        </div>
      </vn-desktop-modal-body>
      <vn-desktop-modal-footer>
        <vn-form-button color="info" outline="transparent" (click)="cancel()">{{
          'Cancel' | translate
        }}</vn-form-button>
      </vn-desktop-modal-footer>
    </vn-desktop-modal>
  `,
  styleUrls: ['../welcome.css', '../steps.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends BaseModal {
  protected readonly user = inject(CurrentSession).user;

  /**
   * The subscription has to be made here, as `takeUntilDestroyed` without an argument works only
   * in an injection context.
   */
  constructor() {
    super();
    // A step may lead to a page of its own, such as the work schedule.
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        // Only a finished navigation counts, by its address after redirects: `/dashboard` closes
        // the dialog, an address redirected to `/welcome` leaves it open.
        if (event instanceof NavigationEnd && !event.urlAfterRedirects.startsWith('/welcome')) this.close();
      });
  }

  protected cancel(): void {
    this.activeModalService.dismiss('Cross click');
  }
}
