import { inject, Injectable } from '@angular/core';
import { Translator } from '../../core/texts/translator';
import { BaseResource } from '../../json-api/base-resource';
import type { Currency } from '../currency';
import type { Employee } from '../staff/employee';
import { JsonApiService } from '../../json-api/json-api-service';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import type { Location } from '../business/location';
import { cheapestOffer } from './price-offers';
import type { Service } from './service';

/** "from" means this much or more. */
export type PriceType = 'fixed' | 'from' | 'free';

/** What applies to a booking. The amounts are texts. */
export interface FoundPrice {
  price: string;
  old_price: string;
  price_type: PriceType | '';
}

/** One variant of a service. Its children say what it costs at a location, or with an employee there. */
export class ServicePrice extends BaseResource {
  override attributes = {
    /** Often empty: lists then show the duration alone. */
    name: '',
    /** Minutes. */
    duration: 0,
    price_type: '' as PriceType | '',
    price: 0 as number | string,
    /** Shown struck through; 0 for none. */
    old_price: 0 as number | string,
    /** On a child: 0 or empty when it is the location's price for everybody. */
    employee_id: 0 as number | string | null,
    location_id: 0 as number | string | null,
  };
  override relationships = {
    children: toMany<ServicePrice>(),
    employee: toOne<Employee>(),
    location: toOne<Location>(),
    service: toOne<Service>(),
  };

  price(): string {
    return formatAmount(this.attributes.price);
  }

  oldPrice(): string {
    return formatAmount(this.attributes.old_price);
  }

  /** The prices of single employees at a location. */
  findEmployeeInLocation(locationId: string): ServicePrice[] {
    return this.childrenAt(locationId).filter(({ attributes }) => attributes.employee_id);
  }

  /** The price at a location for everybody without one of his own. */
  findLocation(locationId: string): ServicePrice | undefined {
    return this.childrenAt(locationId).find(({ attributes }) => !attributes.employee_id);
  }

  /** What a booking costs. With a location alone it is the cheapest offer there. */
  findServicePrice(
    employee: { type: string; id: string } | null = null,
    location: { id: string } | null = null,
  ): FoundPrice {
    if (!location?.id || !this.relationships.children.data.length) return this.found();
    if (!employee?.id) return cheapestOffer(this, location.id) ?? this.found();
    const own =
      employee.type === 'employees' &&
      this.findEmployeeInLocation(location.id).find(({ attributes }) => String(attributes.employee_id) === employee.id);
    return (own || this.findLocation(location.id) || this).found();
  }

  found(price_type = this.attributes.price_type): FoundPrice {
    return { price: this.price(), old_price: this.oldPrice(), price_type };
  }

  childrenAt(locationId: string): ServicePrice[] {
    return this.relationships.children.data.filter(({ attributes }) => String(attributes.location_id) === locationId);
  }
}

/** Whatever has a price, such as a booked service. */
interface Priced {
  attributes: { price: number | string; price_type: PriceType | '' };
}

@Injectable({ providedIn: 'root' })
export class ServicePricesService extends JsonApiService<ServicePrice> {
  private readonly translator = inject(Translator);
  private readonly session = injectLaterSession();

  constructor() {
    super('service-prices', ServicePrice);
  }

  /** "25.50 EUR", "From 20 EUR" or "Free". Only the text "0" is free; the number 0 is an amount. */
  priceWithType(currency: Currency | null | undefined, value: number | string, priceType: PriceType | ''): string {
    const free = this.translator.translate('service_price_type_free');
    const amount = value === '0' ? free : `${formatAmount(value)} ${currency?.attributes.code ?? ''}`;
    switch (priceType) {
      case 'fixed':
        return amount;
      case 'from':
        return `${this.translator.translate('service_price_type_from')} ${amount}`;
      case 'free':
        return free;
      default:
        return '';
    }
  }

  getPriceWithType({ attributes }: Priced, currency: Currency | null = null): string {
    return this.priceWithType(currency ?? this.businessCurrency(), attributes.price, attributes.price_type);
  }

  getOldPriceWithType({ attributes }: ServicePrice, currency: Currency | null = null): string {
    return this.priceWithType(currency ?? this.businessCurrency(), attributes.old_price, attributes.price_type);
  }

  private businessCurrency(): Currency | null | undefined {
    return this.session().business()?.relationships.currency.data;
  }
}

/** Two decimals, or none for a whole amount. */
function formatAmount(value: number | string): string {
  const amount = Number(value);
  return Number.isInteger(amount) ? String(amount) : amount.toFixed(2);
}
