import { Directive, input } from '@angular/core';
import type { OptionReader } from './form-select.component';
import { BaseSelect } from './base-select';

export interface FixedOption {
  /** A translation key. */
  title: string;
  value: unknown;
}

/** A select of a short list that never changes. The form holds the choice's value. */
@Directive()
export abstract class FixedSelect extends BaseSelect<FixedOption> {
  override readonly optionValue = input<OptionReader<unknown> | undefined>(
    (_index: number, { value }: FixedOption) => value,
  );

  protected override labelOf({ title }: FixedOption): string {
    return title;
  }
}
