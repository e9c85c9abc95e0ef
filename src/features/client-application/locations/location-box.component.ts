/*
 * Presents one location with its cover, its place and a menu of actions. All three are derived
 * from the `location` input, so another record needs no call to update them. The menu follows the
 * setting for online booking: without it only the settings can be opened, with it come sharing,
 * statistics and integrations.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { Translator } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ChoiceMenu, type Choice } from '../../../kit/menus/choice-menu';
import { uniqueId } from '../../../kit/unique-id';
import { LocationsService, type Location } from '../../../records/business/location';
import { sharedMobileApplication } from '../settings/settings-group';
import { getSpecificSrcset } from './cover';

/** A location as clients see it, with what the business can do for its place online. */
@Component({
  selector: 'vn-location',
  standalone: false,
  templateUrl: './location-box.component.html',
  styleUrl: './location-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-labelledby]': 'id', '[class.inactive]': '!location().attributes.active' },
})
export class LocationBoxComponent {
  readonly location = input.required<Location>();

  protected readonly icons = IconsEnum;
  protected readonly id = `location-${uniqueId()}`;
  /** Whether clients can book it. It may be out of use all the same. */
  protected readonly isActive = computed(
    () => !!this.location().findSetting(sharedMobileApplication, 'enabled')?.attributes.value,
  );
  /**
   * The first of the media is the cover. An empty list gives undefined here, and so null as the
   * address.
   */
  protected readonly cover = computed(() => getSpecificSrcset(this.location().relationships.media.data[0]));
  /**
   * Without an address the place is empty, even if the city is known. "Main St 1" with no country
   * and the city "Riga" gives "Main St 1, Riga": the gap is dropped before the commas are set.
   */
  protected readonly place = computed(() => {
    const { attributes, relationships } = this.location();
    if (!attributes.address) return '';
    return [attributes.address, relationships.country.data?.attributes.name, attributes.city]
      .filter(Boolean)
      .join(', ');
  });
  private readonly locations = inject(LocationsService);
  private readonly menu = inject(ChoiceMenu);
  private readonly router = inject(Router);
  private readonly translator = inject(Translator);

  protected openSettings(): void {
    void this.locations.openLocationsOnlineSettingsForm(this.location().id);
  }

  protected openMenu(click: MouseEvent): void {
    void this.menu.open(this.createMenuItems(), 'Choose option', click);
  }

  private createMenuItems(): Choice[] {
    const choice = (title: string, action: () => void) => ({ title: this.translator.translate(title), action });
    // Read once as the menu is built, so sharing and integrations act on this record even if the
    // input changes while the menu is open.
    const location = this.location();
    const settings = choice('Settings', () => this.openSettings());
    // Asks for the setting, not for `attributes.active`: a location that is out of use but enabled
    // still gets the full menu.
    if (!this.isActive()) return [settings];
    return [
      settings,
      choice('Share', () => void this.locations.openShareForm(location)),
      choice('Statistics', () => this.goToStatistics()),
      choice('Integrations', () => void this.locations.openIntegrationForm(location)),
    ];
  }

  private goToStatistics(): void {
    const queryParams = { location_id: this.location().id };
    void this.router.navigate(['/reports/online-bookings/page-visits'], { queryParams });
  }
}
