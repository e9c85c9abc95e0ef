/*
 * Puts the shared sign-in screen into the desktop template and keeps a flag for refused
 * credentials.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { SignInScreen } from '../sign-in/sign-in-screen';

@Component({
  selector: 'app-login',
  standalone: false,
  templateUrl: './desktop-login.component.html',
  styleUrls: ['../frame/auth-box.css', './desktop-login.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopLoginComponent extends SignInScreen {
  protected readonly isRefused = signal(false);

  protected showError(status: number): void {
    // Any other status, such as 500, sets the flag back to false, so an earlier refusal does not
    // linger.
    this.isRefused.set(status === 400 || status === 401);
  }
}
