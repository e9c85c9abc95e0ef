/*
 * Joins the mobile template and its styles to the forgotten-password logic inherited from
 * ForgottenPasswordScreen; the one thing the class adds is its own logger in place of the
 * inherited one.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { ForgottenPasswordScreen } from '../forgotten-password/forgotten-password-screen';

@Component({
  selector: 'app-auth-forgotten-password',
  standalone: false,
  templateUrl: './mobile-forgotten-password.component.html',
  styleUrls: ['../frame/auth-box.css', './phone-auth.css', './mobile-forgotten-password.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileForgottenPasswordComponent extends ForgottenPasswordScreen {
  protected override readonly logger = new Logger('ForgottenPassword');
}
