/*
 * Shows the default taxes for products and services on a card that opens their form. `load`
 * fetches the business with both taxes and puts it into a signal, from which the two lines of text
 * are derived. It runs once at the start and again whenever businesses or taxes change, so the
 * card needs no answer from the form.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { TranslatePipe } from '../../core/texts/translator';
import { followChanges } from '../../json-api/record-changes';
import { IconComponent } from '../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { MessageBoxComponent } from '../../kit/basics/message/message-box.component';
import { MessageStorageKeysEnum } from '../../kit/basics/message/message-storage-keys.enum';
import { BusinessService, type Business } from '../../records/business/business';
import { TaxesService, type Tax } from '../../records/sales/tax';

/** The taxes that apply unless something else is said. A click changes them. */
@Component({
  selector: 'app-tax-defaults',
  imports: [IconComponent, MessageBoxComponent, TranslatePipe],
  template: `
    <h2 class="title">{{ 'Tax Defaults' | translate }}</h2>
    <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
      {{ 'Set up default taxes for your business.' | translate }}
    </vn-message>
    @if (business(); as business) {
      <button class="card" type="button" (click)="edit(business.id)">
        <span class="name">{{ business.attributes.name }}</span>
        <span>{{ 'By products:' | translate }} {{ products() || ('No tax' | translate) }}</span>
        <span>{{ 'By Services:' | translate }} {{ services() || ('No tax' | translate) }}</span>
        <vn-icon class="edit" [name]="icons.edit" />
      </button>
    }
  `,
  styleUrl: './tax-defaults.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxDefaultsComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.taxesListStorageKey;
  protected readonly business = signal<Business | null>(null);
  /**
   * Empty while no business is there or no tax is set; the template then says "No tax".
   */
  protected readonly products = computed(() => describe(this.business()?.relationships.taxProducts.data));
  protected readonly services = computed(() => describe(this.business()?.relationships.taxServices.data));

  private readonly logger = new Logger('app-tax-defaults');
  private readonly businesses = inject(BusinessService);
  private readonly taxes = inject(TaxesService);
  private readonly session = inject(CurrentSession);
  /**
   * Kept because `load` also runs later, from a change: `takeUntilDestroyed` can find the
   * reference by itself only while the component is being constructed.
   */
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    // Taxes are followed too, because the card shows their names and rates: a new rate alters the
    // text although the business is the same.
    followChanges([this.businesses, this.taxes], () => this.load());
    this.load();
  }

  protected edit(businessId: string): void {
    // The promise is dropped on purpose; a saved change comes back through `followChanges`.
    void this.taxes.openBusinessTaxes(businessId);
  }

  private load(): void {
    this.businesses
      .get(this.session.business()?.id ?? '', {
        include: ['taxProducts', 'taxServices'],
        fields: { businesses: ['name', 'taxProducts', 'taxServices'] },
      })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (business) => {
          // A record that is not loaded yet is passed over, so the card keeps showing what it had.
          if (business.loaded) this.business.set(business);
        },
        // The card stays as it was, and a later change starts another try.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }
}

/** "VAT - 20%" */
function describe(tax: Tax | null | undefined): string {
  // Without a tax the name falls back to empty text, which lets the template put in its own words.
  const { name = '', rate } = tax?.attributes ?? {};
  // A rate of 20 gives "VAT - 20%". A rate that is 0, null or missing leaves just the name.
  return Number(rate) ? `${name} - ${rate}%` : name;
}
