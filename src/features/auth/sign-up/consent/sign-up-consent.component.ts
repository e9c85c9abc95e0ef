/*
 * Shows the consent part of the sign-up form and opens the terms or the privacy policy in the
 * in-app browser. A pressed link goes from its translation key to an address, through SitePages,
 * and on to the browser.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { SitePages } from '../../../../core/texts/site-pages';
import { TranslatePipe, Translator } from '../../../../core/texts/translator';
import { InAppBrowserService } from '../../../../core/platform/in-app-browser.service';
import { FormCheckboxComponent } from '../../../../kit/inputs/checkbox/form-checkbox.component';
import { FormButtonComponent } from '../../../../kit/basics/button/form-button.component';
import type { SignUpForm } from '../sign-up-form';

/** The tick with which a new user agrees to the terms, and the pages where they stand. */
@Component({
  selector: 'app-sign-up-consent',
  imports: [FormButtonComponent, FormCheckboxComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './sign-up-consent.component.html',
  styleUrl: './sign-up-consent.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignUpConsentComponent {
  /**
   * This is the parent's own form group, not a copy, so a change made here counts in the parent's
   * validation at once.
   */
  readonly form = input.required<SignUpForm>();

  private readonly translator = inject(Translator);
  private readonly pages = inject(SitePages);
  private readonly browser = inject(InAppBrowserService);

  protected openLink(key: 'auth_terms_of_service_url' | 'auth_privacy_policy_url'): void {
    // The address is looked up like any other text, so the translations decide where a link leads.
    const address = this.translator.translate(key);
    const isTerms = key === 'auth_terms_of_service_url';
    // SitePages has the last word on the address: what it returns is opened, not the translated
    // text itself.
    this.browser.open(isTerms ? this.pages.terms(address) : this.pages.privacyPolicy(address));
  }
}
