/*
 * Edits the online profile of a location, its booking rules and the employees who are told of
 * news. Attributes, point and country pass through `fill` and `write`; the settings and the two
 * lists of recipients have helpers of their own, which add their changes in `send`. `write`
 * therefore has to run before `send`, as it lays down the settings that those changes build on.
 * After a save, `finish` turns to the working hours.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { CodeLoader } from '../../../core/code/code-loader.service';
import { Logger } from '../../../core/log/logger';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import { followed } from '../../../kit/forms/followed';
import { RecordForm } from '../../../kit/forms/record-form';
import type { MapPoint } from '../../../record-kit/google-map-picker/form-google-map-picker.component';
import { LocationsService, type Location } from '../../../records/business/location';
import type { Country } from '../../../records/country';
import { EmployeesService } from '../../../records/staff/employee';
import { choices, readChoice } from './choices';
import { DefaultPointService } from './default-point.service';
import { Recipients } from './recipients';
import { changeSettings, createSettingControls, showSettings } from './settings-group';

const required = Validators.required.bind(Validators);

/** How clients find and book a location online: its profile, the rules, and who is told. */
@Component({
  selector: 'vn-mobile-client-application-settings-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<Location> implements OnInit {
  readonly locationId = model<string | null>(null);

  override readonly thing = 'location';
  protected override readonly logger = new Logger('ClientApplicationFormComponent');
  protected override readonly records = inject(LocationsService);
  protected override readonly include = ['settings', 'media', 'country'];
  private readonly employees = inject(EmployeesService);
  /**
   * Fields are set in the order they are written: `employees` must stand above the recipients, and
   * these above `form`, which takes in their rows.
   */
  protected readonly clientRecipients = new Recipients('new_client_notification_employees', this.employees);
  protected readonly appointmentRecipients = new Recipients('new_appointment_notification_employees', this.employees);
  private readonly settings = createSettingControls();
  /**
   * Spreading `settings` puts the same control objects into the form, so the helpers can work on
   * `settings` alone and still show and read what the user sees.
   */
  protected override readonly form = new FormGroup({
    description: new FormControl<string | null>(null),
    services_suitable_gender: new FormControl('everyone'),
    address: new FormControl<string | null>(null, required),
    address_details: new FormControl<string | null>(null),
    location: new FormControl<MapPoint | null>(null),
    country: new FormControl<Country | null>(null, required),
    city: new FormControl<string | null>(null, required),
    postcode: new FormControl<string | null>(null, required),
    ...this.settings,
    shared_mobile_application_new_client_notification_employees: this.clientRecipients.rows,
    shared_mobile_application_new_appointment_notification_employees: this.appointmentRecipients.rows,
  });

  protected readonly choices = choices;
  protected readonly readChoice = readChoice;
  protected readonly values = computed(() => followed(this.form).getRawValue());
  /**
   * Follows the form, not the stored record. City "Riga" and address "Main St 1" without a country
   * give "Riga, Main St 1".
   */
  protected readonly place = computed(() => {
    const { city, address, country } = this.values();
    return [city, address, country?.attributes.name].filter(Boolean).join(', ');
  });
  protected readonly choosesRecipients = computed(
    () => this.values().shared_mobile_application_new_appointment_notification_employee_type === 'selected',
  );
  private readonly points = inject(DefaultPointService);
  private readonly code = inject(CodeLoader);
  private readonly injector = inject(Injector);

  ngOnInit(): void {
    this.loadDataFromServer(this.locationId() ?? '');
  }

  /** What that form has changed comes back here; everything else stays as the user has it. */
  protected openLocationForm(): void {
    const { location, country, city, postcode } = this.form.controls;
    // If this is rejected, nothing is marked or loaded, and the form stays as it is.
    this.records.openLocationsForm(this.locationId()).then(
      () => {
        // The marks decide what the load may replace, so they are set before it: pristine controls
        // take the new values, dirty ones keep theirs.
        for (const control of [country, city, postcode]) control.markAsPristine();
        // The map moves the point without a mark.
        location.markAsDirty();
        this.loadDataFromServer(this.locationId()!);
      },
      () => undefined,
    );
  }

  protected override show(location: Location): void {
    // Only while no record is stored. A later load, such as the one after the location form,
    // leaves the ticks of the user alone.
    if (!this.stored()) for (const recipients of this.recipients) recipients.show(location);
    super.show(location);
    const { location: point } = this.form.controls;
    // A point that is already there wins; the lookup is for an empty one only. It is not awaited,
    // so the form can be used meanwhile, and a failure is just logged.
    if (point.value) return;
    this.points.find(location).then(
      (found) => {
        // The user may have been faster.
        if (!point.value) point.setValue(found);
      },
      (err: unknown) => this.logger.error('err', err),
    );
  }

  protected override fill(location: Location): void {
    super.fill(location);
    const { lat, long } = location.attributes;
    // Neither is an attribute of that name: the point is made of two attributes, and the country
    // is a relationship. The coordinates may be texts: "0.0" counts as 0, and if either is 0 or
    // missing the point is null, which makes `show` look one up.
    this.form.patchValue({
      location: Number(lat) && Number(long) ? { lat, long } : null,
      country: location.relationships.country.data ?? null,
    });
    showSettings(this.settings, location);
  }

  protected override write(location: Location): void {
    const { location: point, country, ...values } = this.form.getRawValue();
    location.fillAttributes(values);
    // Without a point, the coordinates of the record are left as they are rather than emptied.
    if (point) Object.assign(location.attributes, { lat: point.lat, long: point.long });
    location.addRelationship(country, 'country');
    location.relationships.settings = this.stored()!.copy().relationships.settings;
  }

  protected override send(location: Location, before?: ResourceObject): Promise<JsonApiDocument> {
    // Both steps change the record, so they must precede `super.send`, or the request would go out
    // without them. Disabled controls and unchanged ticks add nothing.
    changeSettings(this.settings, location);
    for (const recipients of this.recipients) recipients.change(location);
    return super.send(location, before);
  }

  /** Clients find free times only where employees have shifts. Saved it is, whatever becomes of this. */
  protected override async finish(): Promise<void> {
    try {
      const { CopyLocationWorkingHoursService } = await this.code.load(
        () => import('../../working-hours/copy-location-working-hours.service'),
      );
      // The class is known only once its code has loaded, so it comes from the injector here and
      // not from a field. The answer is not used, but awaiting it keeps `save` until the check is
      // over.
      await this.injector.get(CopyLocationWorkingHoursService).areWorkingHoursEmpty(this.locationId()!);
    } catch (err) {
      this.logger.error('err', err);
    }
    this.save();
  }

  /**
   * Whatever is listed here is both shown and sent; its rows need a control in `form` as well.
   */
  private get recipients(): Recipients[] {
    return [this.clientRecipients, this.appointmentRecipients];
  }
}
