/*
 * Gives the shared forgotten-password screen its desktop template and styles. The form, the
 * request and the navigation come from the base class; only the logger is supplied here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { ForgottenPasswordScreen } from '../forgotten-password/forgotten-password-screen';

@Component({
  selector: 'app-forgotten-password',
  standalone: false,
  templateUrl: './desktop-forgotten-password.component.html',
  styleUrl: '../frame/auth-box.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopForgottenPasswordComponent extends ForgottenPasswordScreen {
  protected override readonly logger = new Logger('app-forgotten-password');
}
