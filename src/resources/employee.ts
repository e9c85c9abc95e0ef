import { Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { avatarThumbUrlOf, fullNameOf, phoneNumberOf, shortNameOf } from './contact';
import type { Country } from './country';
import { toMany, toOne } from './json-api/relationships';
import type { Location } from './location';
import type { Media } from './media';
import type { Permission } from './permission';
import type { Setting } from './setting';

export class Employee extends BaseResource {
  override attributes = {
    first_name: '',
    last_name: '' as string | null,
    /** What the person does: "Stylist". */
    title: '',
    active: true,
    /** Clients may book the person online. */
    online_booking: true,
    /** Without the country's prefix. */
    phone: '' as string | null,
    /** Null for somebody who does not use the application. */
    email: '' as string | null,
    order_index: 0,
    /** Has a column in the calendar. */
    in_appointments: true,
    deleted_at: '' as string | null,
    color: '',
    /** The account that the person signs in with. */
    user_id: '',
    reviews_avg_rating: 0,
    reviews_count: 0,
    /** Earned and not yet paid out. */
    commission_balance: '',
  };
  override relationships = {
    workingHours: toMany<BaseResource>(),
    locations: toMany<Location>(),
    services: toMany<BaseResource>(),
    phoneCountry: toOne<Country>(),
    avatar: toOne<Media>(),
    permissions: toMany<Permission>(),
    business: toOne<Business>(),
    settings: toMany<Setting>(),
  };

  hasUserAccess(): boolean {
    return this.attributes.email !== null;
  }

  names(): string {
    return fullNameOf(this.attributes);
  }

  shortName(): string {
    return shortNameOf(this.attributes);
  }

  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }

  getAvatarThumbUrl(): string | null {
    return avatarThumbUrlOf(this.relationships.avatar);
  }
}

@Injectable({ providedIn: 'root' })
export class EmployeesService extends BaseService<Employee> {
  constructor() {
    super('employees', Employee);
  }
}
