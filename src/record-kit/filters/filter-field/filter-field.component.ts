/*
 * Chooses and configures the form control that edits one filter. The kind of the filter decides:
 * kinds that choose a record are looked up in a map and become a component type with its inputs,
 * created dynamically, while the other kinds take their options and parameter names from the
 * computed values. These values derive from the filter input, so a new filter replaces them
 * without further calls. The controls join the surrounding form through the parent form in
 * viewProviders, under the parameter names of the filter.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type Type } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { parentForm, type BaseFormControl } from '../../../kit/inputs/base-form-control';
import { isRecord } from '../../../kit/inputs/compare-values';
import { BirthdayPickerComponent } from '../../../kit/inputs/birthday-picker/birthday-picker.component';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormLabelComponent } from '../../../kit/inputs/label/form-label.component';
import { FormRadioSlideComponent } from '../../../kit/inputs/radio/form-radio-slide.component';
import { FormSearchClientComponent } from '../../searches/client/form-search-client.component';
import { FormSelectAppointmentStatusComponent } from '../../selects/form-select-appointment-status.component';
import { FormSelectCashRegisterComponent } from '../../selects/form-select-cash-register.component';
import { FormSelectClientComponent } from '../../selects/form-select-client.component';
import { FormSelectClientGroupsComponent } from '../../selects/form-select-client-groups.component';
import { FormSelectEmployeeComponent } from '../../selects/form-select-employee.component';
import { FormSelectLocationComponent } from '../../selects/form-select-location.component';
import { FormSelectNotificationChannelComponent } from '../../selects/form-select-notification-channel.component';
import { FormSelectPaymentCategoriesComponent } from '../../selects/form-select-payment-categories.component';
import { FormSelectPaymentMethodsComponent } from '../../selects/form-select-payment-methods.component';
import { FormSelectServiceCategoryComponent } from '../../selects/form-select-service-category.component';
import { SearchServiceComponent } from '../../searches/service/search-service.component';
import { FormSelectComponent } from '../../../kit/inputs/select/form-select.component';
import { FormSwitchComponent } from '../../../kit/inputs/switch/form-switch.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { RadioSlideFilter, SelectFilter, type SelectOption } from '../../../kit/filters/choice.filters';
import { FilterTypeEnum } from '../../../kit/filters/filter-type.enum';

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

/**
 * The value null stands for no restriction; the selected filters set the same null to take a
 * filter away.
 */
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
  [FilterTypeEnum.payment_category]: { type: FormSelectPaymentCategoriesComponent, all: 'All types' },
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
  /**
   * The computed values below read it, so they can be read only once the parent has bound it; a
   * required input throws before that.
   */
  readonly filter = input.required<BaseFilter>();
  /**
   * When true, a record select gets false in place of its label.
   */
  readonly isQuick = input(false);

  /**
   * A template reaches only the members of its component, so the imported enums and the constants
   * above are repeated as fields.
   */
  protected readonly icons = IconsEnum;
  protected readonly types = FilterTypeEnum;
  protected readonly dateRangeOptions = dateRangeOptions;
  protected readonly paymentTypeOptions = paymentTypeOptions;

  /**
   * A filter can stand for more than one parameter, so the template gets the list of names and not
   * just the first.
   */
  protected readonly names = computed(() => this.filter().getParameterNames());
  /**
   * This and selectOptions can be read for a filter of any kind: a filter of another class gives
   * an empty list instead of an error.
   */
  protected readonly radioOptions = computed(() => this.optionsOf(RadioSlideFilter));
  protected readonly selectOptions = computed(() => this.optionsOf(SelectFilter));

  /**
   * Gives the component to create and its inputs, or null for a kind that has no entry in
   * recordSelects. An employee filter in the dialog, for example, gives
   * FormSelectEmployeeComponent with the label of the filter and "All employees" as the text of
   * the default option; with isQuick set, the label is false and the rest is the same.
   */
  protected readonly recordSelect = computed(() => {
    const filter = this.filter();
    const select = recordSelects[filter.getType()];
    if (!select) return null;
    // NgComponentOutlet sets these by name, so a key has to match an input of the created
    // component. TypeScript does not check that here, because the object is not tied to the
    // component's type. The control is bound to the first parameter name, so a record filter is
    // expected to keep its value there.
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

  /**
   * Takes the index first, as the other option callbacks do, and uses nothing of the component, so
   * it can be handed over as a bare function.
   */
  protected getValue(_index: number, option: SelectOption): unknown {
    return option.value;
  }

  protected getLabel(_index: number, option: SelectOption): string {
    return option.label;
  }

  /**
   * Takes the class itself as an argument and tests the filter against it at run time. The filter
   * is held as unknown so that instanceof narrows it to the type that has getOptions, which
   * BaseFilter alone does not promise here.
   */
  private optionsOf<Option>(type: new () => { getOptions(): readonly Option[] }): readonly Option[] {
    const filter: unknown = this.filter();
    return filter instanceof type ? filter.getOptions() : [];
  }
}

/** Filters hold ids: the address has nothing else. */
function getId(_index: number, option: unknown): unknown {
  // A loaded record gives its id, and a value that is no record passes unchanged: both { id: '4' }
  // and '4' become '4'. A value that came from the address therefore matches the option of its
  // record.
  return isRecord(option) ? option.id : option;
}
