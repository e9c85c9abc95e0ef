/*
 * Requests the prices by channel as soon as it is created and lists them. Two signals decide what
 * is shown: a failure brings a button for another try, an empty list without one a skeleton, and
 * prices become rows. A channel with prices by country shows a button in place of an amount, and
 * the click hands on the countries that have already arrived.
 */
import { HttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntil } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { NotificationChannelsService, type CountryPrice } from '../../../records/messages/notification-channel';

interface ChannelPrice {
  /** The channel: "mail", "sms" or "fcm". */
  name: string;
  /** In euro; counts only where the price is the same everywhere. */
  unit_price: number;
  /**
   * An empty array counts as none: with a unit_price of 0.05 and no countries the row shows €0.05,
   * with one country or more the row gets null as its price and the button instead.
   */
  countries?: CountryPrice[];
}

/** What a message costs on each channel. */
@Component({
  selector: 'app-types',
  standalone: false,
  template: `
    <vn-mobile-modal
      [autoShowLoader]="false"
      [title]="'Channel Type' | translate"
      [subTitle]="'One Account, Many Ways to Send' | translate"
    >
      <vn-mobile-modal-body [padding]="false">
        @if (hasFailed()) {
          <vn-load-again (click)="load()" />
        } @else if (!notificationPrices().length) {
          <vn-mobile-table-skeleton [rows]="20" />
        }
        <div role="list">
          @for (entry of notificationPrices(); track entry.name) {
            <app-price-row
              [name]="(entry.name | translate) + ' ' + ('Notification' | translate)"
              [price]="entry.countries?.length ? null : entry.unit_price"
            >
              <vn-icon size="large" [name]="iconOf(entry.name)" />
              @if (entry.countries?.length) {
                <vn-form-button end type="anchor" (click)="openPricesByCountry(entry.name, entry.countries!)">
                  {{ 'Fees by Country' | translate }}
                </vn-form-button>
              }
            </app-price-row>
          }
        </div>
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TypesComponent {
  protected readonly notificationPrices = signal<readonly ChannelPrice[]>([]);
  protected readonly hasFailed = signal(false);
  private readonly logger = new Logger('app-types');
  private readonly http = inject(HttpClient);
  private readonly dialog = inject(OpenDialog);
  private readonly channels = inject(NotificationChannelsService);

  constructor() {
    // Needs no input, so it need not wait for ngOnInit. The fields it uses are set before the
    // constructor's body runs.
    this.load();
  }

  protected load(): void {
    // Cleared first, so that a new try replaces the button with the skeleton while it runs.
    this.hasFailed.set(false);
    // Once `ended` emits, takeUntil unsubscribes, and a late answer no longer reaches the signals.
    this.http
      .get<{ data: ChannelPrice[] }>('v1/notification-pricing')
      .pipe(takeUntil(this.dialog.ended))
      .subscribe({
        next: ({ data }) => this.notificationPrices.set(data),
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.hasFailed.set(true);
        },
      });
  }

  /**
   * The name of a channel doubles as a key of IconsEnum. The cast keeps the compiler from checking
   * this, so a new channel needs an icon under its own name.
   */
  protected iconOf(channel: string): string {
    return IconsEnum[channel as keyof typeof IconsEnum];
  }

  protected openPricesByCountry(name: string, countries: CountryPrice[]): void {
    void this.channels.openTypeByCountry(name, countries);
  }
}
