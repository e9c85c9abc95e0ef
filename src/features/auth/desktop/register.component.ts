/*
 * Builds the desktop registration page on the shared sign-up screen, adding the template, the
 * frame and two overrides. Being standalone, it has to list each component, directive and pipe
 * that its template uses, since it gets none from the module whose route loads it.
 * NewAccountService is provided on the component, so each opened page has its own instance, which
 * its child components can inject and which ends with the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormPhoneNumberComponent } from '../../../record-kit/phone-number/form-phone-number.component';
import { FormSelectBusinessTypeComponent } from '../../../record-kit/selects/form-select-business-type.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { AuthFrameComponent } from '../frame/auth-frame.component';
import { SignUpConsentComponent } from '../sign-up/consent/sign-up-consent.component';
import { SignUpLocationComponent } from '../sign-up/location/sign-up-location.component';
import { NewAccountService } from '../sign-up/new-account.service';
import { createSignUpForm, type SignUpForm } from '../sign-up/sign-up-form';
import { SignUpScreen } from '../sign-up/sign-up-screen';

/** Stands alone, so that its code comes with its route: the sign-in page does without it. */
@Component({
  selector: 'app-register',
  imports: [
    AuthFrameComponent,
    FormButtonComponent,
    FormInputComponent,
    FormPhoneNumberComponent,
    FormSelectBusinessTypeComponent,
    ReactiveFormsModule,
    RouterLink,
    SignUpConsentComponent,
    SignUpLocationComponent,
    TranslatePipe,
  ],
  providers: [NewAccountService],
  templateUrl: './register.component.html',
  styleUrls: ['../frame/auth-box.css', './register.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisterComponent extends SignUpScreen {
  /**
   * Set only after the base constructor has finished: while the base class is still constructing,
   * this field reads as undefined.
   */
  protected override readonly unknownCity = null;

  /**
   * Unlike a field, an overriding method is in place while the base class constructs. It must not
   * rely on fields of this class, which may not be set yet when it is called.
   */
  protected override createForm(): SignUpForm {
    return createSignUpForm(false);
  }
}
