/*
 * Defines the filters that reports add to the common ones, each tying a control to the parameter
 * names of the request. The classes fix type, name and label in their constructors, while the
 * functions set up a new instance of a common filter at each call, so that reports share no chosen
 * values.
 */
import { FormArray, type FormGroup } from '@angular/forms';
import { BaseFilter } from '../../../kit/filters/base-filter';
import { SelectFilter } from '../../../kit/filters/choice.filters';
import { FilterTypeEnum } from '../../../kit/filters/filter-type.enum';
import { RecordFilter, ServiceCategoryFilter } from '../../../kit/filters/record.filters';
import { CreatedChannelEnum } from '../../../records/appointments/created-channel.enum';

/** Services as the picker leaves them, or their ids as the address writes them: "3,5". */
export class ServiceFilter extends BaseFilter {
  constructor() {
    super(FilterTypeEnum.service, 'service_id', 'Select Service', new FormArray<FormGroup>([]));
  }

  override getQueryValue(value: unknown): unknown {
    // What came from the address is text already and passes through unchanged.
    if (!Array.isArray(value)) return value;
    // Entries without a chosen resource drop out, as flatMap removes the empty list: resources 3,
    // none and 5 give "3,5".
    return value.flatMap(({ resource }: { resource?: { id: string } }) => resource?.id ?? []).join();
  }
}

/** Amounts as they were typed. */
export class RangeFilter extends BaseFilter {
  constructor() {
    // One filter fills two parameters, the lower and the upper bound.
    super(FilterTypeEnum.range, ['amount_from', 'amount_to'], 'Range');
  }

  override getQueryValue(value: unknown): unknown {
    return value;
  }
}

export class PaymentTypeFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.payment_type, 'payment_type', 'Payment type');
  }
}

export class PaymentCategoryFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.payment_category, 'payment_category_id', 'Expense Types');
  }
}

export class PaymentMethodFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.payment_method, 'payment_method_id', 'Payment method');
  }
}

export class CashRegisterFilter extends RecordFilter {
  constructor() {
    super(FilterTypeEnum.cash_register, 'cash_register_id', 'Cash register');
  }
}

/** Reports name the parameter in full. */
export function serviceCategoryFilter(): ServiceCategoryFilter {
  // The name must be set here, as the common filter is used under another one elsewhere.
  return new ServiceCategoryFilter().setParameterName('service_category_id');
}

/**
 * The choice goes out as created_channel. Null stands for "All" and names no channel.
 */
export function bookingSourceFilter(): SelectFilter {
  return new SelectFilter()
    .setParameterName('created_channel')
    .setLabel('Booking Source')
    .setOptions([
      { value: null, label: 'All' },
      { value: CreatedChannelEnum.SharedMobileApplication, label: 'Online booking' },
      { value: CreatedChannelEnum.Business, label: 'Made by reception' },
    ]);
}

/** Shows what waits for a payout, unless the address says otherwise. */
export function forPayoutFilter(): SelectFilter {
  // The preset has to match the value of an option, here the text '1' and not a number. Setting
  // the filter to null brings it back to "All".
  return new SelectFilter()
    .setLabel('For payout')
    .setOptions([
      { value: null, label: 'All' },
      { value: '1', label: 'Included to payouts' },
      { value: '0', label: 'Excluded from payouts' },
    ])
    .setFormControlValue('1');
}
