import { Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { BusinessType } from './business-type';
import { phoneNumberOf } from './contact';
import type { Country } from './country';
import type { Currency } from './currency';
import type { Employee } from './employee';
import { toMany, toOne } from './json-api/relationships';
import type { Language } from './language';
import type { Location } from './location';
import type { NotificationChannel } from './notification-channel';
import type { Permission } from './permission';
import type { Setting } from './setting';

export class Business extends BaseResource {
  override attributes = {
    name: '',
    address: '',
    address_details: '',
    city: '',
    email: '',
    /** Without the country's prefix. */
    phone: '',
    timezone: '',
    /** Only an active business can be selected. */
    active: true,
    order_index: 0,
    business_id: '',
    /** Whether prices hold their tax ("include") or not ("exclude"). */
    tax_calculation_type: '',
    tax_apply_to_all_products: false,
    tax_apply_to_all_services: false,
    /** `user_id` of the owner, who may do everything. */
    owner_id: 0,
    deleted_at: '' as string | null,
    reviews_avg_rating: 0,
    reviews_count: 0,
  };
  override relationships = {
    settings: toMany<Setting>(),
    language: toOne<Language>(),
    country: toOne<Country>(),
    locations: toMany<Location>(),
    /** Of all amounts. */
    currency: toOne<Currency>(),
    /** Those that the business may send on. */
    notificationChannels: toMany<NotificationChannel>(),
    /** Default taxes. */
    taxServices: toOne<BaseResource>(),
    taxProducts: toOne<BaseResource>(),
    phoneCountry: toOne<Country>(),
    /** Pays for messages. */
    wallet: toOne<BaseResource>(),
    /** Those of the user who asks. */
    permissions: toMany<Permission>(),
    services: toMany<BaseResource>(),
    clients: toMany<BaseResource>(),
    serviceCategories: toMany<BaseResource>(),
    appointments: toMany<BaseResource>(),
    employees: toMany<Employee>(),
    businessType: toOne<BusinessType>(),
  };

  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }
}

@Injectable({ providedIn: 'root' })
export class BusinessService extends BaseService<Business> {
  constructor() {
    super('businesses', Business);
  }
}
