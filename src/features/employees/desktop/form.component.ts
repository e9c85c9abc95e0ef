/*
 * Gives the shared employee form its desktop template and dialog service, and adds the sending of
 * a password reset. Loading, checking and saving are left to `EmployeeForm`. `ClientPicture` is
 * provided by the component itself, so each open form has an instance of its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { DesktopModalService } from '../../../kit/dialogs/desktop-modal/desktop-modal.service';
import { followed } from '../../../kit/forms/followed';
import { ClientPicture } from '../../clients/shared/picture-field';
import { EmployeeForm } from '../form/employee-form';
import { PasswordReset } from '../password-reset';

/** The employee form on desktops. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrls: ['../../clients/shared/desktop-person-form.css', './form.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class FormComponent extends EmployeeForm {
  protected override readonly logger = new Logger('DESKTOP EMPLOYEES FormComponent');
  /** A changed address has to be saved first. */
  protected readonly canResetPassword = computed(() => {
    // `Validators.email` accepts an empty text, so the value is tested besides `valid`. Once the
    // user edits the field, `pristine` is false.
    const { value, valid, pristine } = followed(this.form.controls.email);
    return !!this.stored() && !!value && valid && pristine;
  });
  protected override readonly frames = inject(DesktopModalService);
  private readonly passwords = inject(PasswordReset);

  protected sendResetPassword(): void {
    // Needs a stored employee, as the id is read without a check; `canResetPassword` is false
    // while there is none.
    this.passwords.ask(this.stored()!.id);
  }
}
