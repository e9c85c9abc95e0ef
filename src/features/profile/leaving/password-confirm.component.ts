/*
 * Asks for the password, puts a question worded for the chosen action, and then sends the request
 * to leave. The steps in send() depend on their order: the request is made only after the
 * question's promise resolves, and the message and the sign-out come only after the request. A 401
 * is read as a sign that the account is already closed, because the sign-in ends with it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { ProfileActionEnum, UsersService } from '../../../records/users/user';
import { SignOutSheet } from '../../auth/shared/sign-out-sheet.service';
import { AccountForm } from '../account-form';

/**
 * Looked up by the value of profileAction, so each action that can be passed in needs an entry;
 * without one, send() would have nothing to take its texts from.
 */
const texts = {
  [ProfileActionEnum.deactivate]: {
    title: 'Deactivate profile',
    label: 'Are you sure you want to deactivate your profile?',
    success: "You've successfully deactivated your account.",
  },
  [ProfileActionEnum.delete]: {
    title: 'Delete profile',
    label: 'Are you sure you want to delete your profile?',
    success: "You've successfully deleted your account.",
  },
};

/** The last step out: the password, a question, and then the sign-in page. */
@Component({
  selector: 'app-password',
  standalone: false,
  templateUrl: './password-confirm.component.html',
  styleUrl: '../account-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordConfirmComponent extends AccountForm {
  readonly profileAction = model(ProfileActionEnum.deactivate);

  protected override readonly logger = new Logger('app-password');
  protected override readonly form = new FormGroup({
    password: new FormControl('', { nonNullable: true, validators: Validators.required.bind(Validators) }),
  });
  private readonly users = inject(UsersService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly signOut = inject(SignOutSheet);

  protected override async send(): Promise<void> {
    const { title, label, success } = texts[this.profileAction()];
    // If this promise rejects, send() stops here and no request is made.
    await this.confirmation.setTitle(title).setLabel(label).open();
    // The password is read after the question has been answered, so it is the one in the field at
    // that moment.
    const request = this.users.leave(this.profileAction(), this.form.getRawValue().password);
    // The account has taken the sign-in with it.
    const isGone = (err: unknown) => Promise.resolve(err instanceof HttpErrorResponse && err.status === 401);
    const answer = await this.sendOnce(request, isGone);
    // Only an answer of null goes on to the message and the sign-out; any other value ends the
    // method without them.
    if (answer !== null) return;
    this.toasts.success(success);
    await this.signOut.leave('all');
  }
}
