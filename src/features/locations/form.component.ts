/*
 * Holds the dialog form for one location, new or existing. With an id it loads the record on
 * start; without one it begins with defaults taken from the current business. The inherited
 * `RecordForm` handles the plain fields, while the methods here add what it can't know: the two
 * countries, the link to the business and the reload of the session at the end.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { RecordForm } from '../../kit/forms/record-form';
import { LocationsService, type Location } from '../../records/business/location';
import type { Country } from '../../records/country';
import { SessionService } from '../../session/session.service';

/** Creates, changes, deletes and restores one location of the business. */
@Component({
  selector: 'app-add',
  standalone: false,
  template: `
    <vn-form-dialog [record]="this" [formGroup]="form" [title]="locationId() ? 'Edit location' : 'New location'">
      <vn-form-input formControlName="name" label="Name" [placeholder]="'Name' | translate" />
      <vn-form-select-country formControlName="country" />
      <vn-form-input formControlName="city" label="City" [placeholder]="'City' | translate" />
      <vn-form-input formControlName="postcode" label="Postcode" [placeholder]="'Postcode' | translate" />
      <vn-form-phone-number formControlName="phone" formControlNameSelect="phone_country" label="Phone" />
      <vn-form-input formControlName="email" type="email" label="Email" [placeholder]="'Email' | translate" />
      <vn-form-switch formControlName="active" label="Active location" />
    </vn-form-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<Location> implements OnInit {
  /** None for a new one. */
  readonly locationId = model<string | null>(null);

  override readonly thing = 'location';
  protected override readonly logger = new Logger('app-add location');
  protected override readonly records = inject(LocationsService);
  protected override readonly include = ['country', 'phoneCountry'];
  private readonly session = inject(SessionService);
  private readonly business = inject(CurrentSession).business;
  /**
   * Read once, at creation. It must follow `business` and precede `form`, which uses it as the
   * default for both country controls. Null when the business has no country.
   */
  private readonly country = this.business()?.relationships.country.data ?? null;
  /**
   * Only the name is required. `Validators.email` accepts an empty value, so the email stays
   * optional.
   */
  protected override readonly form = new FormGroup({
    name: new FormControl<string | null>(null, Validators.required),
    country: new FormControl<Country | null>(this.country),
    city: new FormControl<string | null>(null),
    postcode: new FormControl<string | null>(null),
    phone: new FormControl<string | null>(null),
    phone_country: new FormControl<Country | null>(this.country),
    email: new FormControl<string | null>(null, Validators.email),
    active: new FormControl(true),
  });

  /**
   * Without an id nothing is loaded, and the form keeps its defaults, such as an active location
   * in the business's country.
   */
  ngOnInit(): void {
    const id = this.locationId();
    if (id) this.loadDataFromServer(id);
  }

  /** A location without a country is offered that of the business, as the user's own choice: a save then stores it. */
  protected override show(location: Location): void {
    super.show(location);
    const { country } = this.form.controls;
    // Stays empty when the business has no country either.
    if (!country.value) country.setValue(this.country);
  }

  protected override fill(location: Location): void {
    super.fill(location);
    const { country, phoneCountry } = location.relationships;
    // A missing country overwrites the default with null, so the form shows what the record really
    // holds. A missing phone country is treated differently: the control keeps its value, ready
    // for a number yet to be typed.
    this.form.controls.country.setValue(country.data ?? null);
    if (phoneCountry.data) this.form.controls.phone_country.setValue(phoneCountry.data);
  }

  protected override write(location: Location): void {
    super.write(location);
    const { country, phone, phone_country } = this.form.value;
    // Links the location to the current business on each write, for new and existing records
    // alike.
    location.addRelationship(this.business(), 'business');
    // The phone country counts only together with a number. With an empty phone and Poland chosen
    // in both selects, only `country` is written. With a number but no phone country, null is
    // written.
    if (phone) location.addRelationship(phone_country ?? null, 'phoneCountry');
    // An empty country is skipped, so this method never clears a country that the location already
    // has.
    if (country) location.addRelationship(country, 'country');
  }

  /**
   * The session holds the locations that the user may use, and tells its own problems. The page is made anew when it has
   * loaded: nobody may have gone on there by then.
   */
  protected override async finish(): Promise<void> {
    // Awaited so that the session has been reloaded before `save` runs. The catch matters: a
    // failed reload is only logged, and the dialog still goes on to `save`.
    await this.session.load().catch((err: unknown) => this.logger.debug('The session is not complete', err));
    this.save();
  }
}
