import { BaseFilter } from './base-filter';
import { FilterTypeEnum } from './filter-type.enum';

/** One of a few fixed choices. Give their values as texts: that is how they come back from the address. */
abstract class ChoiceFilter<Option> extends BaseFilter {
  protected abstract options: readonly Option[];

  setOptions(options: readonly Option[]): this {
    this.options = options;
    return this;
  }

  getOptions(): readonly Option[] {
    return this.options;
  }

  override getQueryValue(value: unknown): string | null {
    return value === '' ? null : String(value);
  }
}

export interface RadioSlideOption {
  value: unknown;
  /** A translation key. */
  title: string;
}

export class RadioSlideFilter extends ChoiceFilter<RadioSlideOption> {
  protected override options: readonly RadioSlideOption[] = [
    { value: '1', title: 'Active' },
    { value: '0', title: 'Inactive' },
    { value: null, title: 'All' },
  ];

  constructor() {
    super(FilterTypeEnum.radio_slide, 'active', 'Active');
  }
}

export interface SelectOption {
  value: unknown;
  /** A translation key. */
  label: string;
}

export class SelectFilter extends ChoiceFilter<SelectOption> {
  protected override options: readonly SelectOption[] = [
    { value: '1', label: 'Active' },
    { value: '0', label: 'Inactive' },
    { value: null, label: 'All' },
  ];

  constructor() {
    super(FilterTypeEnum.select, 'active', 'Active');
  }
}

/** A switch. */
export class ActiveFilter extends BaseFilter {
  private falseValue: unknown = 0;
  private trueValue: unknown = 1;

  constructor() {
    super(FilterTypeEnum.boolean, 'active', 'Active');
  }

  /** What a request holds while the switch is off; null leaves the parameter out. */
  setFalseValue(value: unknown): this {
    this.falseValue = value;
    return this;
  }

  setTrueValue(value: unknown): this {
    this.trueValue = value;
    return this;
  }

  override getQueryValue(value: unknown): unknown {
    return value ? this.trueValue : this.falseValue;
  }
}
