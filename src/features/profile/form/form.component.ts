/*
 * Loads the signed-in user as the record "me", shows it in the fields, and writes the edited
 * values back through the hooks of RecordForm. On the way in, fill() spreads the user over the
 * controls and the picture; on the way out, write() puts relations, settings and picture on the
 * record to be sent, and finish() reloads the session before it reports the save. Password,
 * address and deactivation are left to dialogs that the users service opens, and only a changed
 * address makes this form load again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { RecordForm } from '../../../kit/forms/record-form';
import { changeSetting, showSetting, type SettingName } from '../../../kit/forms/setting-control';
import type { Country } from '../../../records/country';
import { MediaService } from '../../../records/media';
import { UsersService, type User } from '../../../records/users/user';
import { SessionService } from '../../../session/session.service';
import { ClientPicture } from '../../clients/shared/picture-field';

/**
 * Group and key of the one setting edited here. Reading in fill() and changing in write() share
 * it, so both mean the same entry.
 */
const weekStart: SettingName = ['calendar', 'week_start_day'];

const required = Validators.required.bind(Validators);

/** The user's own name, number, picture and week, and the way to the password, the e-mail address and out. */
@Component({
  selector: 'vn-profile-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class FormComponent extends RecordForm<User> {
  override readonly thing = 'profile';
  protected override readonly logger = new Logger('PROFILE FormComponent');
  protected override readonly records = inject(UsersService);
  protected override readonly include = ['avatar', 'phoneCountry', 'country', 'settings'];
  protected override readonly form = new FormGroup({
    first_name: new FormControl('', required),
    last_name: new FormControl<string | null>('', required),
    phone: new FormControl('', required),
    phone_country: new FormControl<Country | null>(null, required),
    country: new FormControl<Country | null>(null, required),
    timezone: new FormControl('', required),
    week_start_day: new FormControl<number | null>(null, required),
  });

  /**
   * The list begins on Monday but the numbers begin on Sunday, as Date.getDay() counts: Monday is
   * 1, Saturday 6, and Sunday comes last with 0. A place in the list is therefore not the value to
   * store.
   */
  protected readonly weekDays = [
    { title: 'Monday', value: 1 },
    { title: 'Tuesday', value: 2 },
    { title: 'Wednesday', value: 3 },
    { title: 'Thursday', value: 4 },
    { title: 'Friday', value: 5 },
    { title: 'Saturday', value: 6 },
    { title: 'Sunday', value: 0 },
  ];
  protected readonly optionValueWeekStart = (_index: number, { value }: { value: number }) => value;

  protected readonly picture = inject(ClientPicture);
  private readonly media = inject(MediaService);
  private readonly session = inject(SessionService);

  constructor() {
    super();
    this.loadDataFromServer('me');
  }

  protected changePassword(): void {
    void this.records.openChangePasswordForm();
  }

  /** Afterwards everything is as the server has it, the new address too. */
  protected changeEmail(): void {
    // When the dialog's promise rejects, the empty handler runs: nothing is reloaded and edits in
    // this form stay.
    this.records.openChangeEmailForm().then(
      () => {
        this.form.markAsPristine();
        this.loadDataFromServer('me');
      },
      () => undefined,
    );
  }

  protected deactivateProfile(): void {
    void this.records.openProfileDeactivation();
  }

  protected override fill(user: User): void {
    super.fill(user);
    const { phoneCountry, country } = user.relationships;
    // A user without the relation leaves the control as it is, and the required validator keeps an
    // empty one invalid.
    if (phoneCountry.data) this.form.controls.phone_country.setValue(phoneCountry.data);
    if (country.data) this.form.controls.country.setValue(country.data);
    // Number is passed along so that a stored "1" is shown as 1, the type that the values in
    // weekDays have.
    showSetting(this.form.controls.week_start_day, user, weekStart, Number);
    this.picture.show(user.getAvatarThumbUrl());
  }

  protected override async check(): Promise<void> {
    await super.check();
    // writePicture() takes the chosen picture without waiting, so its content has to be read by
    // the end of this check.
    await this.picture.whenRead();
  }

  protected override write(user: User): void {
    super.write(user);
    // The value of a form group leaves out disabled controls, so an entry can be undefined as well
    // as null. The fallbacks below turn both into null.
    const { phone_country, country, week_start_day } = this.form.value;
    user.addRelationship(phone_country ?? null, 'phoneCountry');
    user.addRelationship(country ?? null, 'country');
    // Must come before changeSetting(), since assigning the settings afterwards would overwrite
    // the new week start. It relies on a stored record being there, so the profile has to be
    // loaded before it can be written.
    user.relationships.settings = this.stored()!.copy().relationships.settings;
    changeSetting(user, weekStart, week_start_day);
    this.writePicture(user);
  }

  /** The server knows whoever is signed in by this name. */
  protected override createRecord(): User {
    return this.records.partOf('me');
  }

  /** The profile is saved by now, whatever becomes of the rest. */
  protected override async finish(): Promise<void> {
    // Awaited so that a session that loads well is up to date by the time save() runs. A failure
    // is only logged.
    await this.session.load().catch((err: unknown) => this.logger.error('err', err));
    this.save();
  }

  protected override loadFailed(): void {
    this.hideLoader();
  }

  /**
   * Tells three cases apart: null clears the avatar, undefined leaves the relation untouched, and
   * a chosen picture becomes a new media record that is attached as the avatar.
   */
  private writePicture(user: User): void {
    const picture = this.picture.chosen();
    if (picture === null) user.clearRelation('avatar');
    if (!picture) return;
    const avatar = this.media.new();
    const { name: file_name, content: file_content } = picture;
    Object.assign(avatar.attributes, { file_content, file_name, collection_name: 'avatar' });
    user.addCustomRelationship(avatar, 'avatar');
  }
}
