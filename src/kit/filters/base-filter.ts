import { signal } from '@angular/core';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import type { FilterTypeEnum } from './filter-type.enum';

const logger = new Logger('BaseFilter');

/**
 * One filter of a list: what applies now, and the control in which the user prepares the next value. Most filters have
 * one parameter; those with several, such as a first and a last day, hold a list of values and of controls.
 */
export abstract class BaseFilter {
  hidden = false;
  quick_filter = false;

  private readonly applied = signal<unknown>(null);

  constructor(
    readonly type: FilterTypeEnum,
    public parameter_name: string | string[],
    /** A translation key. */
    public label: string,
    readonly formControl: FormControl | FormArray | FormControl[] = createControl(parameter_name),
  ) {
    if (Array.isArray(parameter_name)) this.applied.set(parameter_name.map(() => null));
  }

  /** What stands in a request for a value; null leaves the parameter out. */
  abstract getQueryValue(value: unknown): unknown;

  get value(): unknown {
    return this.applied();
  }

  setLabel(label: string): this {
    this.label = label;
    return this;
  }

  getLabel(): string {
    return this.label;
  }

  getValue(): unknown {
    return this.value;
  }

  getFormControl(): FormControl | FormArray | FormControl[] {
    return this.formControl;
  }

  isHidden(): boolean {
    return this.hidden;
  }

  /** A hidden filter belongs to the screen: it is sent, but neither the user nor the address can change it. */
  setHidden(hidden = true): this {
    this.hidden = hidden;
    return this;
  }

  setParameterName(name: string | string[]): this {
    this.parameter_name = name;
    return this;
  }

  hasMultipleParameters(): boolean {
    return Array.isArray(this.parameter_name);
  }

  getParameterName(): string | string[];
  getParameterName(position: number): string;
  getParameterName(position?: number): string | string[] {
    return position === undefined ? this.parameter_name : this.getParameterNames()[position]!;
  }

  getParameterNames(): readonly string[] {
    return [this.parameter_name].flat();
  }

  getType(): FilterTypeEnum {
    return this.type;
  }

  /** Quick filters stand beside the list, not only in the dialog. */
  setQuickFilter(quick = true): this {
    this.quick_filter = quick;
    return this;
  }

  isQuickFilter(): boolean {
    return this.quick_filter;
  }

  /** Applies a value and shows it in the control. `position` is that of the parameter, where there are several. */
  setFormControlValue(value: unknown, position = 0): this {
    logger.debug('setFormControlValue', value);
    const control = this.formControl;
    if (Array.isArray(control)) {
      this.applied.update((values) => (values as unknown[]).map((old, index) => (index === position ? value : old)));
      control[position]!.setValue(value);
      return this;
    }
    if (control instanceof FormArray) {
      this.applied.set(joinIds(value));
      control.clear({ emitEvent: false });
      for (const row of toRows(value)) control.push(row, { emitEvent: false });
      control.updateValueAndValidity();
    } else {
      this.applied.set(value);
      control.setValue(value);
    }
    return this;
  }

  setFormControlValueByParameterName(value: unknown, name: string): this {
    if (!this.hasMultipleParameters()) throw new Error('Is not multiple parameters filter!');
    const position = this.getParameterNames().indexOf(name);
    if (position < 0) throw new Error('Filter parameter not found!');
    return this.setFormControlValue(value, position);
  }

  /** The parameters that the filter adds to a request, as name and text. */
  getQueryTexts(): [name: string, text: string][] {
    const values = this.hasMultipleParameters() ? (this.value as unknown[]) : [this.value];
    return this.getParameterNames().flatMap((name, position) => {
      const value = values[position];
      const text = isGiven(value) ? toText(this.getQueryValue(value)) : '';
      return text && text !== 'null' ? [[name, text]] : [];
    });
  }
}

function toText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value ?? '');
}

/** 0 and false are values. */
function isGiven(value: unknown): boolean {
  return value !== null && value !== undefined && value !== '';
}

function createControl(parameters: string | string[]): FormControl | FormControl[] {
  return Array.isArray(parameters) ? parameters.map(() => new FormControl()) : new FormControl();
}

/** Rows whose records have not come yet go back to the text that they were made of. */
function joinIds(value: unknown): unknown {
  const rows = Array.isArray(value) ? (value as { id?: string }[]) : [];
  return rows.length && rows.every(({ id }) => id) ? rows.map(({ id }) => id).join(',') : value;
}

/** A text comes from the address: ids with commas between them. */
function toRows(value: unknown): FormGroup[] {
  const rows = typeof value === 'string' ? value.split(',').flatMap((id) => (id ? [{ id }] : [])) : value;
  if (!Array.isArray(rows)) return [];
  return rows.map((row: Record<string, unknown>) => {
    const controls = Object.entries(row).map(([name, field]) => [name, new FormControl(field)] as const);
    return new FormGroup(Object.fromEntries(controls));
  });
}
