/*
 * Prepares one sale item for its template and tells the parent what was pressed. Two derived views
 * feed the template: one joins the item's attributes with its discount and tax as fractions, the
 * other describes the booked visit behind the item, if there is one. The component writes nothing
 * to the record; its three outputs carry no value, so the parent has to know which item each row
 * stands for.
 */
import { PercentPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { toCents } from '../../../core/money/money';
import { TranslatePipe } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { UtcDatePipe } from '../../../core/time/date.pipes';
import { addMinutes } from '../../../core/time/plain-time';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { CurrencyConverterComponent } from '../../../kit/basics/currency-converter/currency-converter.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { SalesItem } from '../../../records/sales/sale-item';
import type { AppliedTax } from './sale-calculation.service';

/** One item of a sale with what the server makes of its price. A press anywhere edits it. */
@Component({
  selector: 'vn-sale-item',
  imports: [CurrencyConverterComponent, FormButtonComponent, IconComponent, PercentPipe, TranslatePipe, UtcDatePipe],
  templateUrl: './sale-item.component.html',
  styleUrl: './sale-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleItemComponent {
  /** The record changes in place: a new `version` shows its new values. */
  readonly item = input.required<SalesItem>();
  readonly version = input<unknown>();
  readonly tax = input<AppliedTax | null>();
  readonly edit = output();
  readonly remove = output();
  readonly openAppointment = output();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  /**
   * Shares are fractions, as the percent pipe expects: a percentage discount of 15 gives 0.15, a
   * tax rate of 20 gives 0.2. A discount of another type gives null here.
   */
  protected readonly shown = computed(() => {
    // Read only for the dependency. The item keeps its reference when its fields change, so
    // without this read the computed value would stay cached.
    this.version();
    const { attributes, relationships } = this.item();
    const discount = relationships.discount.data;
    const isShare = discount?.attributes.discount_type === 'percentage';
    return {
      ...attributes,
      isFree: !toCents(attributes.unit_amount),
      hasDiscount: !!discount?.id,
      discountShare: isShare ? Number(discount?.attributes.amount) / 100 : null,
      taxShare: this.tax()?.id ? Number(this.tax()?.rate) / 100 : null,
    };
  });
  /**
   * Null for an item without a linked booking that has an id. The end is not stored with the
   * booking but worked out: a start at 10:00 with a duration of 45 ends at 10:45.
   */
  protected readonly booked = computed(() => {
    const booked = this.item().relationships.appointmentService.data;
    if (!booked?.id) return null;
    const { attributes, relationships } = booked;
    return {
      localId: relationships.appointment.data?.attributes.local_id,
      start: attributes.start_at,
      end: addMinutes(attributes.start_at, Number(attributes.duration)),
      employees: relationships.employees.data.map((employee) => employee.names()).join(', '),
      resources: relationships.resources.data.map((resource) => resource.attributes.name).join(', '),
      note: attributes.note,
    };
  });
}
