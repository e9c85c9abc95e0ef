/*
 * Lists the prices it is given, one row for each country with its flag in front. Nothing is
 * requested here: the channel and the countries are both handed in, and the title is made from the
 * channel.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { CountriesService } from '../../../records/country';
import type { CountryPrice } from '../../../records/messages/notification-channel';

/** What a message costs on one channel in each country. */
@Component({
  selector: 'app-by-country',
  standalone: false,
  template: `
    <vn-mobile-modal
      [autoShowLoader]="false"
      [title]="(type() | translate) + ' ' + ('Notification' | translate)"
      [subTitle]="'Fees by Country' | translate"
    >
      <vn-mobile-modal-body [padding]="false">
        <div role="list">
          @for (country of countries(); track country.iso) {
            <app-price-row [name]="country.name" [price]="country.unit_price">
              <span class="flag" aria-hidden="true">{{ flagOf(country) }}</span>
            </app-price-row>
          }
        </div>
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  styles: `
    .flag {
      font-size: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ByCountryComponent {
  /** The channel: "mail", "sms" or "fcm". */
  readonly type = model('');
  /**
   * Rows are tracked by `iso`, so a country should occur once.
   */
  readonly countries = model<CountryPrice[]>([]);
  private readonly records = inject(CountriesService);

  /**
   * A price carries the country's code but no flag, while a country record can tell its emoji. So
   * a new record is made just for that, given the code and asked; nothing here saves it.
   */
  protected flagOf({ iso }: CountryPrice): string {
    const country = this.records.new();
    country.attributes.iso = iso;
    return country.getEmoji();
  }
}
