/*
 * Offers the choice of how to leave, with deactivation chosen at first, and passes it to the
 * password dialog. Nothing happens to the account here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { ProfileActionEnum, UsersService } from '../../../records/users/user';

/** Asks whether to leave for a while or for good. */
@Component({
  selector: 'app-deactivate',
  standalone: false,
  templateUrl: './deactivate.component.html',
  styleUrls: ['../account-form.css', './deactivate.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeactivateComponent extends BaseModal {
  /**
   * Held as a field because a template can reach only the members of its component, not an
   * imported enum.
   */
  protected readonly actions = ProfileActionEnum;
  protected readonly form = new FormGroup({
    action: new FormControl(ProfileActionEnum.deactivate, { nonNullable: true }),
  });
  private readonly users = inject(UsersService);

  protected openConfirmPassword(): void {
    void this.users.openProfilePasswordConfirm(this.form.getRawValue().action);
  }
}
