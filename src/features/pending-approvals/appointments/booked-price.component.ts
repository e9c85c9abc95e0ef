/*
 * Shows the price of an appointment, with a translated word ahead of it unless the price is fixed,
 * and with that word alone when it is free.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Appointment } from '../../../records/appointments/appointment';

/** "From €20". Nothing stands there when nothing with a price is booked. */
@Component({
  selector: 'app-booked-price',
  standalone: false,
  template: `
    @if (price(); as price) {
      @if (price.price_type !== 'fixed') {
        {{ 'service_price_short_type_' + price.price_type | translate }}
      }
      @if (price.price_type !== 'free') {
        <vn-currency-converter [value]="price.price" [currency]="appointment()?.relationships?.currency?.data" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookedPriceComponent {
  readonly appointment = input<Appointment | null>();

  protected readonly price = computed(() => {
    const appointment = this.appointment();
    // One service with a price type is enough. Without an appointment this is undefined, so
    // `appointment!` below is reached only when there is one.
    const hasPrice = appointment?.relationships.services.data.some(({ attributes }) => attributes.price_type);
    return hasPrice ? appointment!.getAppointmentPrice() : null;
  });
}
