/*
 * Asks for confirmation before a password reset mail goes out, then reports success in a toast.
 * The request is handed over as a function, so calling `ask` doesn't itself send anything.
 */
import { inject, Injectable } from '@angular/core';
import { ToastService } from '../../core/toast/toast.service';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { EmployeesService } from '../../records/staff/employee';

const question = {
  title: 'Reset password',
  label: 'Are you sure you want to send a password reset link to this employee email?',
};

/** Has the server mail an employee the link to a new password. */
@Injectable({ providedIn: 'root' })
export class PasswordReset {
  private readonly employees = inject(EmployeesService);
  private readonly questions = inject(ConfirmedChange);
  private readonly toasts = inject(ToastService);

  /**
   * Returns at once and gives the caller no result. A rejected promise ends here silently, without
   * a toast.
   */
  ask(employeeId: string): void {
    this.questions
      .ask(() => this.employees.sendResetPasswordEmail(employeeId), question)
      .then(
        () => this.toasts.success('Email was sent'),
        () => undefined,
      );
  }
}
