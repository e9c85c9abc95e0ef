import { inject, Injectable, type Type } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { BusinessType } from '../business/business-type';
import { avatarThumbUrlOf, fullNameOf, phoneNumberOf } from '../contact';
import type { Country } from '../country';
import type { Currency } from '../currency';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { DialogInputs } from '../../kit/dialogs/dialog-stack.service';
import { toMany, toOne } from '../../json-api/relationships';
import type { Language } from '../language';
import type { Media } from '../media';
import type { Setting } from '../setting';
import type { UserToken } from './user-token';

/** Somebody with an account. The one who is signed in has the id "me". */
export class User extends BaseResource {
  override attributes = {
    /** What `owner_id` of a business is compared with. */
    user_id: 0,
    first_name: '',
    last_name: '' as string | null,
    /** Only for sign-up. */
    password: '',
    email: '',
    /** Without the country's prefix. */
    phone: '',
    city: '',
    /** Given at sign-up, like the name of the first business. */
    business_type: '',
    business_name: '',
    timezone: '',
    /** Empty until the address is verified. */
    email_verified_at: '' as string | null,
    created_at: '',
  };
  override relationships = {
    businesses: toMany<Business>(),
    settings: toMany<Setting>(),
    avatar: toOne<Media>(),
    language: toOne<Language>(),
    country: toOne<Country>(),
    currency: toOne<Currency>(),
    phoneCountry: toOne<Country>(),
    userTokens: toMany<UserToken>(),
    businessType: toOne<BusinessType>(),
  };

  names(): string {
    return fullNameOf(this.attributes);
  }

  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }

  getAvatarThumbUrl(): string | null {
    return avatarThumbUrlOf(this.relationships.avatar);
  }
}

export enum ProfileActionEnum {
  delete = 'delete',
  deactivate = 'deactivate',
}

/** Its screens come with it. */
const profile = () => import('../../features/profile/profile.module');

@Injectable({ providedIn: 'root' })
export class UsersService extends BaseService<User> {
  private readonly dialogs = inject(DialogOpener);

  override readonly together = [['phone', 'phoneCountry']];

  constructor() {
    super('users', User);
  }

  /** The user's own profile. */
  openForm(): Promise<void> {
    return this.open(() => profile().then(({ FormComponent }) => FormComponent));
  }

  openNotificationsSettingsForm(): Promise<void> {
    return this.open(() => profile().then((file) => file.NotificationsSettingsComponent));
  }

  openChangePasswordForm(): Promise<void> {
    return this.open(() => profile().then(({ ChangePasswordComponent }) => ChangePasswordComponent));
  }

  openProfileDeactivation(): Promise<void> {
    return this.open(() => profile().then(({ DeactivateComponent }) => DeactivateComponent));
  }

  openProfilePasswordConfirm(profileAction: ProfileActionEnum): Promise<void> {
    return this.open(() => profile().then(({ PasswordConfirmComponent }) => PasswordConfirmComponent), {
      profileAction,
    });
  }

  openChangeEmailForm(): Promise<void> {
    return this.open(() => profile().then(({ ChangeEmailComponent }) => ChangeEmailComponent));
  }

  /** Has a code mailed to the present address. Sent when somebody listens, like those below. */
  mailEmailCode(wanted: { password: string; new_email: string }): Observable<unknown> {
    return this.http.post('auth/change-email', wanted);
  }

  /** `token` is the code from the mail. */
  changeEmail(token: string): Observable<unknown> {
    return this.http.patch('auth/change-email', { token });
  }

  changePassword(passwords: {
    old_password: string;
    new_password: string;
    new_password_confirmation: string;
  }): Observable<unknown> {
    return this.http.patch('auth/change-password', passwords);
  }

  /** Ends the user's account, for a while or for good. Only an answer without content says that it is done. */
  leave(mode: ProfileActionEnum, password: string): Observable<unknown> {
    return this.http.delete<unknown>('v1/users/me', { body: { data: { mode, password } } });
  }

  private open<Screen>(screen: () => Promise<Type<Screen>>, inputs?: DialogInputs<Screen>): Promise<void> {
    return this.dialogs.open({ modules: [profile], screen, inputs, options: centred('md') });
  }
}
