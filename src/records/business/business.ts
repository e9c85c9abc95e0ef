/*
 * Holds a business with its contact data, tax settings and related records, and offers the service
 * that lists, filters and edits businesses. The form's code is loaded on demand, in one variant
 * for phones and another for desktops. The service passes both to the dialog opener, which hands
 * back the outcome.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ModalStyleEnum } from '../../styles/style.enums';
import type { FilterService } from '../../kit/filters/filter.service';
import type { Appointment } from '../appointments/appointment';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { BusinessType } from './business-type';
import type { Client } from '../clients/client';
import { phoneNumberOf } from '../contact';
import type { Country } from '../country';
import type { Currency } from '../currency';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { Employee } from '../staff/employee';
import { toMany, toOne } from '../../json-api/relationships';
import type { Language } from '../language';
import { onlyDeletedFilter } from '../../kit/filters/list-filters';
import type { Location } from './location';
import type { NotificationChannel } from '../messages/notification-channel';
import type { Permission } from '../staff/permission';
import type { Service } from '../services/service';
import type { ServiceCategory } from '../services/service-category';
import type { Setting } from '../setting';
import type { Tax } from '../sales/tax';
import type { Wallet } from './wallet';

export class Business extends BaseResource {
  /**
   * These start values also fix the types of the fields. The cast on `deleted_at` is needed so
   * that it can hold null as well as a date text.
   */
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
  /**
   * The related classes are imported as types only. That lets `Business` and `Location` refer to
   * each other without importing each other at run time.
   */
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
    taxServices: toOne<Tax>(),
    taxProducts: toOne<Tax>(),
    phoneCountry: toOne<Country>(),
    /** Pays for messages. */
    wallet: toOne<Wallet>(),
    /** Those of the user who asks. */
    permissions: toMany<Permission>(),
    services: toMany<Service>(),
    clients: toMany<Client>(),
    serviceCategories: toMany<ServiceCategory>(),
    appointments: toMany<Appointment>(),
    employees: toMany<Employee>(),
    businessType: toOne<BusinessType>(),
  };

  phoneNumber(): string {
    // The stored number lacks its prefix, so the phone's own country is passed along. It is
    // separate from `country`, and the two may differ.
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }
}

/** Their forms come with them: where the feature is loaded, they open at once. */
const desktopBusinesses = () => import('../../features/businesses/desktop/businesses.module');
/**
 * A function and not a promise, so nothing is loaded until it is called. Further calls get the
 * same module, because a dynamic import evaluates it once.
 */
const phoneBusinesses = () => import('../../features/businesses/mobile/businesses.module');

@Injectable({ providedIn: 'root' })
export class BusinessService extends BaseService<Business> {
  private readonly dialogs = inject(DialogOpener);

  /**
   * Names the number and its country as a pair: without the country, `phoneNumber()` has no prefix
   * to go by.
   */
  override readonly together = [['phone', 'phoneCountry']];

  /**
   * The fields above get their values only after `super()` returns, so code in the base
   * constructor cannot rely on them.
   */
  constructor() {
    super('businesses', Business);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([onlyDeletedFilter()]);
  }

  /** Resolves with the saved business where a phone's form saved it, else with nothing. */
  openBusinessForm(businessId: string | null = null): Promise<Business | undefined> {
    // Both variants share these options, so a change of size or style here reaches phones and
    // desktops alike.
    const options = centred('lg', ModalStyleEnum.style2);
    return this.dialogs.open({
      modules: [phoneBusinesses],
      screen: () => phoneBusinesses().then(({ FormComponent }) => FormComponent),
      inputs: { businessId },
      options,
      onDesktop: {
        modules: [desktopBusinesses],
        // Despite its name this is a different class from the `FormComponent` above: it comes from
        // the desktop module. Both take `businessId`, so a renamed input has to change in both.
        screen: () => desktopBusinesses().then(({ FormComponent }) => FormComponent),
        inputs: { businessId },
        options,
      },
    });
  }

  protected override newestLike(): Observable<{ data: readonly Business[] }> {
    // Ignores the record it is asked about and lists businesses in general, at most 1000 of them;
    // one beyond that would not be among the candidates. The related records named here come in
    // the same answer.
    return this.all({ include: ['country', 'currency', 'language', 'businessType'], page: { size: 1000 } });
  }
}
