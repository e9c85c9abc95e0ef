/*
 * Copies the details of a client's linked user back into the open form, once the user confirms.
 * `account` derives from the `client` input, `restoreFromUserEnabled` compares it with the current
 * controls, and `restoreFromUser` writes texts and phone country into those controls and hands the
 * picture to the injected `ClientPicture`. No save is called here: the copied values wait in the
 * form.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import { ToastService } from '../../../../core/toast/toast.service';
import { followed } from '../../../../kit/forms/followed';
import type { Client } from '../../../../records/clients/client';
import { AvatarComponent } from '../../../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../../../kit/basics/button/form-button.component';
import { ConfirmationService } from '../../../../kit/dialogs/confirmation/confirmation.service';
import { EmailBoxComponent } from '../../../../kit/basics/contact-link/email-box.component';
import { PhoneBoxComponent } from '../../../../kit/basics/contact-link/phone-box.component';
import { TagComponent } from '../../../../kit/basics/tag/tag.component';
import { injectContactPermission } from '../../../../session/contact-permission';
import type { ClientFields } from '../client-form-fields';
import { ClientPicture } from '../client-picture';

/**
 * Names that are both form controls and attributes of the account, so that one loop can compare
 * them and another copy them. The phone country is a relationship and is handled apart.
 */
const copiedTexts = ['first_name', 'last_name', 'email', 'phone'] as const;

/** The client's own account in the clients' application. Its details can be taken over into the form again. */
@Component({
  selector: 'vn-online-account',
  imports: [AvatarComponent, EmailBoxComponent, FormButtonComponent, PhoneBoxComponent, TagComponent, TranslatePipe],
  templateUrl: './online-account.component.html',
  styleUrl: './online-account.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnlineAccountComponent {
  /** As it is stored, with its `user`. */
  readonly client = input.required<Client>();
  readonly fields = input.required<ClientFields>();

  protected readonly icons = IconsEnum;
  protected readonly showsContacts = injectContactPermission();
  /**
   * The `!` makes a linked user a precondition: for a client without one, reading the attributes
   * below throws.
   */
  protected readonly account = computed(() => this.client().relationships.user.data!);

  private readonly picture = inject(ClientPicture);
  private readonly confirmation = inject(ConfirmationService);
  private readonly toasts = inject(ToastService);

  /** Whether the form shows something else than the account. */
  protected readonly restoreFromUserEnabled = computed(() => {
    // A computed runs again only for signals, and control values are none, so the fields are read
    // through `followed` here, while `copyDetails` takes them directly.
    const { controls } = followed(this.fields());
    const { attributes, relationships } = this.account();
    // Null, undefined and '' count as the same, so an empty control beside a missing attribute is
    // no change.
    const isTextChanged = copiedTexts.some(
      (name) => controls[name].enabled && (controls[name].value ?? '') !== (attributes[name] ?? ''),
    );
    // Looks at the stored client, not at the form: without a stored country the button is enabled
    // even if the form already shows the account's country.
    const isStored = !!this.client().relationships.phoneCountry.data;
    const isCountryChanged = controls.phone_country.value?.id !== relationships.phoneCountry.data?.id;
    return isTextChanged || (controls.phone_country.enabled && (!isStored || isCountryChanged));
  });

  protected async restoreFromUser(): Promise<void> {
    try {
      // A rejected `open()` ends the method before anything is copied.
      await this.confirmation.setTitle('Restore').setLabel('Are you sure you want to restore?').open();
    } catch {
      return;
    }
    // The picture is awaited, so the hint to save appears only after texts and picture are both
    // taken over.
    this.copyDetails();
    await this.copyPicture();
    this.toasts.info('You must save to reflect the changes.');
  }

  /** Locked fields stay: a save would leave out what they show. */
  private copyDetails(): void {
    const { controls } = this.fields();
    const { attributes, relationships } = this.account();
    for (const name of copiedTexts) {
      // Empty account values are skipped: if the account has no phone, a number typed into the
      // form stays.
      if (controls[name].enabled && attributes[name]) controls[name].setValue(attributes[name]);
    }
    // The country goes along only with a phone number, because it gives that number its code.
    const country = relationships.phoneCountry.data;
    if (controls.phone_country.enabled && attributes.phone && country) controls.phone_country.setValue(country);
  }

  private async copyPicture(): Promise<void> {
    const avatar = this.account().relationships.avatar.data;
    // A picture without its 'avatar' conversion has no preview and is not copied; the form's
    // picture then stays as it is.
    const preview = avatar?.attributes.conversions['avatar']?.url;
    if (avatar && preview) await this.picture.copy(avatar.attributes.name, avatar.attributes.url, preview);
  }
}
