/*
 * Three small cells that each draw one part of a payment, so that tables can place them in
 * separate columns. Each takes the whole payment as a required input and reads the related records
 * from its relationships. They load nothing themselves: a record that the request did not include
 * leaves its part of the cell empty.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isMobile } from '../../../../core/platform/is-mobile';
import { ColorDotComponent } from '../../../../kit/basics/color-dot/color-dot.component';
import { CurrencyConverterComponent } from '../../../../kit/basics/currency-converter/currency-converter.component';
import { IconComponent } from '../../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { UserBoxComponent } from '../../../../record-kit/user-box/user-box.component';
import type { Payment } from '../../../../records/sales/payment';

/** Who took or paid the money, and where. */
@Component({
  selector: 'app-payment-place',
  imports: [IconComponent, UserBoxComponent],
  template: `
    @let place = payment().relationships;
    @if (place.employee.data; as cashier) {
      <vn-user-box [avatarSize]="isMobile ? 'small' : 'normal'" [resource]="cashier" />
    }
    @if (place.location.data; as location) {
      <div><vn-icon size="small" [name]="icons.location" /> {{ location.attributes.name }}</div>
    }
    @if (place.cashRegister.data; as register) {
      <div><vn-icon size="small" [name]="icons.safe" /> {{ register.attributes.name }}</div>
    }
  `,
  styles: `
    div {
      color: var(--muted);
      font: var(--type-caption);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentPlaceComponent {
  /**
   * Employee, location and cash register are checked one by one in the template, so a payment with
   * only a location shows just that line.
   */
  readonly payment = input.required<Payment>();

  protected readonly icons = IconsEnum;
  /**
   * Asked once, when the cell is created. The avatar keeps its size for the life of the cell, even
   * if the window changes later.
   */
  protected readonly isMobile = isMobile();
}

/** What kind of expense it was. */
@Component({
  selector: 'app-payment-kind',
  imports: [ColorDotComponent],
  template: `
    @if (payment().relationships.paymentCategory.data?.attributes; as kind) {
      <vn-color-dot [color]="kind.color" /> {{ kind.name }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentKindComponent {
  /**
   * A payment without a category renders nothing, neither dot nor name, since both stand in the
   * same condition.
   */
  readonly payment = input.required<Payment>();
}

/** How much came in or went out, and by which method. */
@Component({
  selector: 'app-payment-amount',
  imports: [CurrencyConverterComponent],
  template: `
    @let payment = this.payment();
    <vn-currency-converter
      [class]="isIncome() ? 'income' : 'expense'"
      [currency]="payment.relationships.currency.data"
      [value]="payment.attributes.amount"
    />
    <div>{{ payment.relationships.paymentMethod.data?.attributes?.name }}</div>
  `,
  styles: `
    :host {
      white-space: nowrap;
    }

    .income {
      color: var(--success-text);
    }

    .expense {
      color: var(--danger-text);
    }

    div {
      color: var(--muted);
      font: var(--type-caption);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentAmountComponent {
  readonly payment = input.required<Payment>();

  /**
   * The sign of the amount decides the colour, not the type of the payment. Number() is needed for
   * amounts that come as text: "12.50" becomes 12.5 and counts as income, "-8.00" as an expense.
   * Zero, and text that is no number, also get the colour of an expense.
   */
  protected readonly isIncome = computed(() => Number(this.payment().attributes.amount) > 0);
}
