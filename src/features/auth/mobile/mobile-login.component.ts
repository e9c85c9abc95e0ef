/*
 * Gives the sign-in logic of SignInScreen a mobile template and its message for refused
 * credentials.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SignInScreen } from '../sign-in/sign-in-screen';

@Component({
  selector: 'app-login',
  standalone: false,
  templateUrl: './mobile-login.component.html',
  styleUrls: ['../frame/auth-box.css', './phone-auth.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLoginComponent extends SignInScreen {
  /** Other refusals bring a text of the server's own. */
  protected showError(status: number): void {
    // The base calls this after a failed login; without an HTTP response the status is 0 and
    // nothing is shown here.
    if (status === 401) this.toasts.error('Username or password is incorrect.');
  }
}
