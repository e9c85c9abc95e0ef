/*
 * Shows the steps of `vn-get-started` as a page of its own, under a greeting. Skip leaves for the
 * dashboard whatever is done by then; the steps keep their state in the embedded component, so
 * this page holds none of it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';

/** The first steps of a new business, as a page. */
@Component({
  selector: 'app-get-started',
  standalone: false,
  template: `
    <vn-mobile-header [title]="('Hello' | translate) + ' ' + firstName">
      <vn-form-button right color="info" outline="transparent" (click)="complete()">{{
        'Skip' | translate
      }}</vn-form-button>
    </vn-mobile-header>
    <vn-mobile-content>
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
    </vn-mobile-content>
  `,
  styleUrls: ['../welcome.css', '../steps.css', './pages.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GetStartedPageComponent {
  /**
   * Read once, so a name changed later does not show until the page is made again.
   */
  protected readonly firstName = inject(CurrentSession).user()?.attributes.first_name;
  private readonly router = inject(Router);

  protected complete(): void {
    // The dashboard takes the place of this page in the history, so Back does not return to it.
    void this.router.navigate(['/dashboard'], { replaceUrl: true });
  }
}
