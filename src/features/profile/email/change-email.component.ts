/*
 * Collects the account password and a new address, has a code mailed, and hands over to a second
 * dialog where that code is typed. Sending the form changes no address by itself: it ends once the
 * code dialog has been asked for, and save() runs later, when that dialog's promise resolves.
 */
import { ChangeDetectionStrategy, Component, inject, Injector } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { UsersService } from '../../../records/users/user';
import { AccountForm } from '../account-form';
import { VerificationComponent } from './verification.component';

const required = Validators.required.bind(Validators);

/** Names a new address. It counts once the code that goes to the present one is typed. */
@Component({
  selector: 'vn-profile-change-email',
  standalone: false,
  templateUrl: './change-email.component.html',
  styleUrl: '../account-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeEmailComponent extends AccountForm {
  protected override readonly logger = new Logger('vn-profile-change-email');
  protected override readonly form = new FormGroup({
    password: new FormControl('', { nonNullable: true, validators: required }),
    new_email: new FormControl('', { nonNullable: true, validators: [required, Validators.email.bind(Validators)] }),
  });
  private readonly users = inject(UsersService);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  protected override async send(): Promise<void> {
    // Awaited first, so a request that fails rejects send() and no code dialog opens.
    await this.mailCode();
    // The closure lets the code dialog have another code mailed with the password and address
    // still held by this form, while newEmail is fixed at its value now.
    const inputs = { mailCode: () => this.mailCode(), newEmail: this.form.getRawValue().new_email };
    // Not awaited, so send() is over while the dialog is still open. A rejection ends in the empty
    // handler and leaves this form unsaved.
    this.dialogs.openDialog(VerificationComponent, inputs, sliding, this.injector).then(
      () => this.save(),
      () => undefined,
    );
  }

  private async mailCode(): Promise<void> {
    await lastValueFrom(this.users.mailEmailCode(this.form.getRawValue()));
    this.toasts.success('Verification code send to your current email address.');
  }
}
