/*
 * Sends the old password, the new one and its repetition to the server, and reports success once
 * sendOnce() resolves. The check given to sendOnce() finds out whether the change has already
 * taken place by using the new password as the old one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { UsersService } from '../../../records/users/user';
import { quietly } from '../../../json-api/guarding';
import { AccountForm } from '../account-form';

const required = Validators.required.bind(Validators);

/** The server alone decides whether the new password is good enough. */
@Component({
  selector: 'vn-profile-change-password',
  standalone: false,
  templateUrl: './change-password.component.html',
  styleUrl: '../account-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordComponent extends AccountForm {
  protected override readonly logger = new Logger('vn-profile-change-password');
  /**
   * No validator compares the new password with its repetition; all three fields only have to be
   * filled, and their values go out as typed.
   */
  protected override readonly form = new FormGroup({
    old_password: new FormControl('', { nonNullable: true, validators: required }),
    new_password: new FormControl('', { nonNullable: true, validators: required }),
    new_password_confirmation: new FormControl('', { nonNullable: true, validators: required }),
  });
  private readonly users = inject(UsersService);

  protected override async send(): Promise<void> {
    // With old "a" and new "b", the main request goes from "a" to "b" and the check from "b" to
    // "b". The second can pass only where "b" is already in force.
    const passwords = this.form.getRawValue();
    // Only whoever has the new one already can change it from there.
    const again = this.users.changePassword({ ...passwords, old_password: passwords.new_password });
    await this.sendOnce(this.users.changePassword(passwords), () =>
      quietly(() => lastValueFrom(again)).then(() => true),
    );
    this.toasts.success('Password changed successful.');
    this.save();
  }
}
