/*
 * Models a place where a business serves its clients, with its address, position, ratings and
 * links, and supplies the service that handles the 'locations' type. The record also formats its
 * own phone number from an attribute and a relationship.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { phoneNumberOf } from './contact';
import type { Country } from './country';
import { toMany, toOne } from './json-api/relationships';
import type { Media } from './media';
import type { Setting } from './setting';

export class Location extends BaseResource {
  /**
   * Zero is a real coordinate as well as the initial value, so `lat` and `long` alone cannot tell
   * an unset position from one at 0, 0.
   */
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
   * The phone has a country of its own, which may differ from that of the address.
   */
  override relationships = {
    country: toOne<Country>(),
    phoneCountry: toOne<Country>(),
    workingHours: toMany<BaseResource>(),
    business: toOne<Business>(),
    settings: toMany<Setting>(),
    media: toMany<Media>(),
  };

  /**
   * Needs `phoneCountry` besides the number, because `phone` is kept without its prefix.
   */
  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }
}

@Injectable({ providedIn: 'root' })
export class LocationsService extends BaseService<Location> {
  constructor() {
    super('locations', Location);
  }
}
