/*
 * Holds a location with its address, contact data and opening hours, and offers the service that
 * lists, filters and edits locations. Lists are narrowed to the business of the current session,
 * which is read when needed and not when the service is created. The dialogs come from two
 * features loaded on demand, one for the location itself and one for its presence in the clients'
 * application.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { FilterService } from '../../kit/filters/filter.service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from './business';
import { phoneNumberOf } from '../contact';
import type { Country } from '../country';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Media } from '../media';
import type { Setting } from '../setting';
import type { WorkingHour } from '../staff/working-hour';

export class Location extends BaseResource {
  override attributes = {
    name: '',
    city: '',
    address: '',
    /** How to find it. */
    address_details: '',
    /** Without the country's prefix. */
    phone: '',
    email: '',
    /** Stands on its profile in the clients' application. */
    description: '',
    lat: 0,
    long: 0,
    active: true,
    business_id: '',
    order_index: 0,
    /** "everyone", "male" or "female" */
    services_suitable_gender: '',
    deleted_at: '' as string | null,
    postcode: '',
    reviews_avg_rating: 0,
    reviews_count: 0,
  };
  /**
   * `country` belongs to the address and `phoneCountry` to the phone number. They are kept apart
   * because a location may use a number from another country.
   */
  override relationships = {
    country: toOne<Country>(),
    phoneCountry: toOne<Country>(),
    workingHours: toMany<WorkingHour>(),
    business: toOne<Business>(),
    settings: toMany<Setting>(),
    media: toMany<Media>(),
  };

  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }
}

/** The dialogs come with their features: where one is loaded, they open at once. */
const phoneLocations = () => import('../../features/locations/mobile/locations.module');
/**
 * Three of the dialogs below share this loader, so once one of them has been opened, the module is
 * already there for the others.
 */
const clientApplication = () => import('../../features/client-application/client-application.module');

@Injectable({ providedIn: 'root' })
export class LocationsService extends BaseService<Location> {
  /**
   * Changing the number without its country, or the reverse, would give another full number, so
   * the two are named as a pair.
   */
  override readonly together = [['phone', 'phoneCountry']];
  /**
   * This is a function to call, not the session itself. Calling it at each use gives the business
   * selected at that moment.
   */
  private readonly session = injectLaterSession();
  private readonly dialogs = inject(DialogOpener);

  constructor() {
    super('locations', Location);
  }

  setupFilters(filterService: FilterService): void {
    // The session function is handed over uncalled, so the filter can ask for the business later
    // instead of being tied to the one selected during setup.
    filterService.init([new CurrentBusinessFilter(this.session), threeWayFilter(), onlyDeletedFilter()]);
  }

  openLocationsForm(locationId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [phoneLocations],
      // The import resolves to the whole module, from which the dialog needs just the component
      // class. `modules` names the same loader, so the code is not fetched twice.
      screen: () => phoneLocations().then(({ FormComponent }) => FormComponent),
      inputs: { locationId },
      options: centred(),
    });
  }

  openLocationsOnlineSettingsForm(locationId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [clientApplication],
      // Not the form of `openLocationsForm`: this `FormComponent` comes from the client
      // application module and takes the same `locationId` input.
      screen: () => clientApplication().then(({ FormComponent }) => FormComponent),
      inputs: { locationId },
      options: centred('lg'),
    });
  }

  /** What the business hands its clients, so that they find the location online. */
  openShareForm(location: Location): Promise<void> {
    return this.dialogs.open({
      modules: [clientApplication],
      // This dialog receives the location record itself and not its id, so the caller must have it
      // loaded.
      screen: () => clientApplication().then(({ QrFormComponent }) => QrFormComponent),
      inputs: { location },
      options: centred('lg'),
    });
  }

  openIntegrationForm(location: Location): Promise<void> {
    return this.dialogs.open({
      modules: [clientApplication],
      screen: () => clientApplication().then(({ IntegrationComponent }) => IntegrationComponent),
      inputs: { location },
      options: centred('lg'),
    });
  }

  protected override newestLike(): Observable<{ data: readonly Location[] }> {
    // The business is read on each call, so a switch of business takes effect at once. Without a
    // selected business the id is undefined.
    const remotefilter = { business_id: this.session().business(false)?.id };
    // Asks for one page of up to 1000 locations, whatever record is being looked for; a location
    // past the first 1000 would not be found.
    return this.all({ remotefilter, include: ['country', 'phoneCountry'], page: { number: 1, size: 1000 } });
  }
}
