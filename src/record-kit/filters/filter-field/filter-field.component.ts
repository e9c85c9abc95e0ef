import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type Type } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../../core/enums/icons.enum';
import { TranslatePipe } from '../../../core/i18n/translator';
import { parentForm, type BaseFormControl } from '../../../forms/base-form-control';
import { isRecord } from '../../../forms/compare-values';
import { BirthdayPickerComponent } from '../../../forms/birthday-picker/birthday-picker.component';
import { FormInputComponent } from '../../../forms/input/form-input.component';
import { FormLabelComponent } from '../../../forms/label/form-label.component';
import { FormRadioSlideComponent } from '../../../forms/radio-slide/form-radio-slide.component';
import { FormSearchClientComponent } from '../../../forms/search-client/form-search-client.component';
import { FormSelectAppointmentStatusComponent } from '../../../forms/record-select/form-select-appointment-status.component';
import { FormSelectCashRegisterComponent } from '../../../forms/record-select/form-select-cash-register.component';
import { FormSelectClientComponent } from '../../../forms/record-select/form-select-client.component';
import { FormSelectClientGroupsComponent } from '../../../forms/record-select/form-select-client-groups.component';
import { FormSelectEmployeeComponent } from '../../../forms/record-select/form-select-employee.component';
import { FormSelectLocationComponent } from '../../../forms/record-select/form-select-location.component';
import { FormSelectNotificationChannelComponent } from '../../../forms/record-select/form-select-notification-channel.component';
import { FormSelectPaymentCategoriesComponent } from '../../../forms/record-select/form-select-payment-categories.component';
import { FormSelectPaymentMethodsComponent } from '../../../forms/record-select/form-select-payment-methods.component';
import { FormSelectServiceCategoryComponent } from '../../../forms/record-select/form-select-service-category.component';
import { SearchServiceComponent } from '../../../forms/search-service/form-search-service.component';
import { FormSelectComponent } from '../../../forms/select/form-select.component';
import { FormSwitchComponent } from '../../../forms/switch/form-switch.component';
import { IconComponent } from '../../icon/icon.component';
import type { BaseFilter } from '../base-filter';
import { RadioSlideFilter, SelectFilter, type SelectOption } from '../choice.filters';
import { FilterTypeEnum } from '../filter-type.enum';

const dateRangeOptions: SelectOption[] = [
  { label: 'Custom', value: 'custom' },
  { label: 'Today', value: 'today' },
  { label: 'Yesterday', value: 'yesterday' },
  { label: 'Last 7 days', value: 'last_7_days' },
  { label: 'Last 30 days', value: 'last_30_days' },
  { label: 'Last 90 days', value: 'last_90_days' },
  { label: 'Last month', value: 'last_month' },
  { label: 'Last year', value: 'last_year' },
  { label: 'Week to date', value: 'week_to_date' },
  { label: 'Month to date', value: 'month_to_date' },
  { label: 'Quarter to date', value: 'quarter_to_date' },
  { label: 'Year to date', value: 'year_to_date' },
];

const paymentTypeOptions: SelectOption[] = [
  { label: 'All', value: null },
  { label: 'Expenses', value: 'expenses' },
  { label: 'Income', value: 'income' },
];

/** The kinds that choose a record, each with its select and the text for all of them. */
const recordSelects: Partial<Record<FilterTypeEnum, { type: Type<BaseFormControl>; all: string }>> = {
  [FilterTypeEnum.employee]: { type: FormSelectEmployeeComponent, all: 'All employees' },
  [FilterTypeEnum.client]: { type: FormSelectClientComponent, all: 'All clients' },
  [FilterTypeEnum.client_groups]: { type: FormSelectClientGroupsComponent, all: 'All Groups' },
  [FilterTypeEnum.location]: { type: FormSelectLocationComponent, all: 'All locations' },
  [FilterTypeEnum.service_category]: { type: FormSelectServiceCategoryComponent, all: 'All categories' },
  [FilterTypeEnum.notification_channel]: { type: FormSelectNotificationChannelComponent, all: 'All channels' },
  [FilterTypeEnum.payment_method]: { type: FormSelectPaymentMethodsComponent, all: 'All methods' },
  [FilterTypeEnum.payment_category]: { type: FormSelectPaymentCategoriesComponent, all: 'All categories' },
  [FilterTypeEnum.cash_register]: { type: FormSelectCashRegisterComponent, all: 'All registers' },
  [FilterTypeEnum.appointment_status]: { type: FormSelectAppointmentStatusComponent, all: 'All' },
};

/** The control of one filter, bound to the form around it: with its label in the dialog, without one beside a list. */
@Component({
  selector: 'vn-filter-field',
  imports: [
    BirthdayPickerComponent,
    FormInputComponent,
    FormLabelComponent,
    FormRadioSlideComponent,
    FormSelectComponent,
    FormSearchClientComponent,
    SearchServiceComponent,
    FormSwitchComponent,
    IconComponent,
    NgComponentOutlet,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './filter-field.component.html',
  styleUrl: './filter-field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FilterFieldComponent {
  readonly filter = input.required<BaseFilter>();
  readonly isQuick = input(false);

  protected readonly icons = IconsEnum;
  protected readonly types = FilterTypeEnum;
  protected readonly dateRangeOptions = dateRangeOptions;
  protected readonly paymentTypeOptions = paymentTypeOptions;

  protected readonly names = computed(() => this.filter().getParameterNames());
  protected readonly radioOptions = computed(() => this.optionsOf(RadioSlideFilter));
  protected readonly selectOptions = computed(() => this.optionsOf(SelectFilter));

  protected readonly recordSelect = computed(() => {
    const filter = this.filter();
    const select = recordSelects[filter.getType()];
    if (!select) return null;
    const inputs = {
      formControlName: filter.getParameterName(0),
      label: this.isQuick() ? false : filter.getLabel(),
      defaultOption: true,
      defaultOptionText: select.all,
      optionValue: getId,
      // The only location of a business is no filter.
      ...(filter.getType() === FilterTypeEnum.location ? { autoFill: false } : {}),
    };
    return { type: select.type, inputs };
  });

  protected getValue(_index: number, option: SelectOption): unknown {
    return option.value;
  }

  protected getLabel(_index: number, option: SelectOption): string {
    return option.label;
  }

  private optionsOf<Option>(type: new () => { getOptions(): readonly Option[] }): readonly Option[] {
    const filter: unknown = this.filter();
    return filter instanceof type ? filter.getOptions() : [];
  }
}

/** Filters hold ids: the address has nothing else. */
function getId(_index: number, option: unknown): unknown {
  return isRecord(option) ? option.id : option;
}
