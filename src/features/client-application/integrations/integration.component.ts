/*
 * Edits three settings of a location: a switch for booking, and two ids for statistics that the
 * form shows as a switch and a text each. No setting holds the state of those two switches: a
 * stored id turns its switch on, and a switch turned off stores null in place of the id. `fill`
 * splits the settings over the controls, and `write` folds them together again on the record.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { isMobile } from '../../../core/platform/is-mobile';
import { ToastService } from '../../../core/toast/toast.service';
import { followed } from '../../../kit/forms/followed';
import { RecordForm } from '../../../kit/forms/record-form';
import { changeSetting, showSetting, type SettingName } from '../../../kit/forms/setting-control';
import { LocationsService, type Location } from '../../../records/business/location';
import { sharedMobileApplication } from '../settings/settings-group';

const reserveGoogleSettingKey: SettingName = [sharedMobileApplication, 'google_reserve_enabled'];
const googleAnalyticsGa4Id: SettingName = [sharedMobileApplication, 'google_analytics_ga4_id'];
const facebookPixelId: SettingName = [sharedMobileApplication, 'facebook_pixel_id'];

/** A number counts as an id too. */
const readId = (stored: unknown): string | null => (stored ? String(stored) : null);

/** Connects a location's place online with the booking button and the statistics of other services. */
@Component({
  selector: 'app-integration',
  standalone: false,
  templateUrl: './integration.component.html',
  styleUrls: ['../../../kit/forms/fold.css', './integration.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.stacked]': 'isMobile' },
})
export class IntegrationComponent extends RecordForm<Location> implements OnInit {
  readonly location = model<Location | null>(null);

  override readonly thing = 'location';
  protected override readonly logger = new Logger('LocationIntegrationFormComponent');
  protected override readonly records = inject(LocationsService);
  protected override readonly include = ['settings'];
  protected override readonly form = new FormGroup({
    google_integration: new FormControl<boolean | null>(null),
    google_analytics_enabled: new FormControl(false),
    google_analytics_id: new FormControl<string | null>(null),
    facebook_pixel_enabled: new FormControl(false),
    facebook_pixel_id: new FormControl<string | null>(null),
  });
  protected readonly isMobile = isMobile();
  private readonly toasts = inject(ToastService);

  ngOnInit(): void {
    // Only the id is taken from the given record; the location itself is loaded anew, together
    // with its settings.
    this.loadDataFromServer(this.location()?.id ?? '');
  }

  protected isOn(name: 'google_analytics_enabled' | 'facebook_pixel_enabled'): boolean {
    return !!followed(this.form.controls[name]).value;
  }

  protected override fill(location: Location): void {
    const { controls } = this.form;
    showSetting(controls.google_integration, location, reserveGoogleSettingKey, Boolean);
    // One setting feeds two controls. A stored "G-1" gives true and "G-1", a stored number 12
    // gives true and "12", and null gives false and null.
    showSetting(controls.google_analytics_enabled, location, googleAnalyticsGa4Id, Boolean);
    showSetting(controls.google_analytics_id, location, googleAnalyticsGa4Id, readId);
    showSetting(controls.facebook_pixel_enabled, location, facebookPixelId, Boolean);
    showSetting(controls.facebook_pixel_id, location, facebookPixelId, readId);
  }

  protected override write(location: Location): void {
    const { google_integration, ...ids } = this.form.getRawValue();
    // Comes before the changes below: assigned after them, it would replace the settings that they
    // worked on. A record must be stored by now.
    location.relationships.settings = this.stored()!.copy().relationships.settings;
    changeSetting(location, reserveGoogleSettingKey, google_integration);
    // The switch wins over the text: "G-1" in the field with the switch off is stored as null, so
    // the field is empty when the setting is next shown.
    changeSetting(location, googleAnalyticsGa4Id, ids.google_analytics_enabled ? ids.google_analytics_id : null);
    changeSetting(location, facebookPixelId, ids.facebook_pixel_enabled ? ids.facebook_pixel_id : null);
  }

  protected override finish(): void {
    this.toasts.success('Settings are saved');
    this.save();
  }
}
