/*
 * Shows the phone's first screen for a new business and offers two ways on. One button goes to the
 * introduction at once. The other hands over to the sample data function, which asks for consent,
 * sends the import and calls back when that has succeeded, so that the calendar opens. Both ways
 * end in the same private navigation method.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { injectSampleData } from '../sample-data';

/** Greets the owner of a new business, who learns the first steps or looks round with sample data. */
@Component({
  selector: 'app-mobile-welcome',
  standalone: false,
  template: `
    <vn-mobile-header [title]="('Hello' | translate) + ' ' + user()?.attributes?.first_name" />
    <vn-mobile-content>
      <div class="words">
        <h2>{{ 'Let’s get started!' | translate }}</h2>
        <img src="assets/images/welcome.svg" width="720" height="208" [alt]="'welcome' | translate" />
        <p>
          {{
            'Getting started with Varnel couldn’t be easier. Complete the few simple steps below to help you understand the application or Import sample data / Demo Content for testing !'
              | translate
          }}
        </p>
        <b>{{ 'Are you ready?' | translate }}</b>
        <vn-form-button class="wide" size="large" color="success" (click)="getStarted()">
          {{ 'Start with introduction' | translate }}
        </vn-form-button>
        <span class="or">{{ '- or -' | translate }}</span>
        <vn-form-button
          class="wide"
          size="large"
          outline="white"
          [promise]="sampleData.importing()"
          (click)="sampleData.generateDefaultData()"
        >
          {{ 'Import Sample Data' | translate }}
        </vn-form-button>
      </div>
    </vn-mobile-content>
  `,
  styleUrls: ['../welcome.css', './pages.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeComponent {
  protected readonly user = inject(CurrentSession).user;
  /**
   * Runs the callback only when the confirmed import resolves; after a refusal or a failure the
   * user stays here. The callback reads the router when it is called, so it may stand above that
   * field.
   */
  protected readonly sampleData = injectSampleData(() => this.goOn('/calendar'));
  private readonly router = inject(Router);

  protected getStarted(): void {
    this.goOn('/welcome/get-started');
  }

  private goOn(path: string): void {
    // Takes the place of the welcome screen in the history, so that going back does not return to
    // it.
    void this.router.navigate([path], { replaceUrl: true });
  }
}
