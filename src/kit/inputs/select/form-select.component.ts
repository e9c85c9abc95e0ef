import { ChangeDetectionStrategy, Component, computed, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { BaseFormControl } from '../base-form-control';
import { compareValues, isRecord } from '../compare-values';
import { FormErrorsComponent } from '../errors/form-errors.component';
import { FieldDirective } from '../field.directive';
import { followed } from '../../forms/followed';
import { FormLabelComponent } from '../label/form-label.component';

/** Reads something from a choice; `index` counts from 0. */
export type OptionReader<Result> = (index: number, option: never) => Result;

/** One choice from a list of records, of texts with a title or of plain values. */
@Component({
  selector: 'vn-form-select',
  imports: [FieldDirective, FormErrorsComponent, FormLabelComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './form-select.component.html',
  styleUrls: ['../field.css', './form-select.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormSelectComponent), multi: true }],
})
export class FormSelectComponent extends BaseFormControl {
  readonly label = input<string>();
  readonly subLabel = input<string>();
  /** Names a select without a label to screen readers. */
  readonly ariaLabel = input<string>();
  readonly options = input<readonly unknown[]>([]);
  readonly optionValue = input<OptionReader<unknown>>();
  readonly optionLabel = input<OptionReader<string>>();
  /** Puts a choice without a value first. */
  readonly defaultOption = input(false);
  readonly defaultOptionText = input('Please, select.');
  /** Names a present choice that is known by its id alone, once it is no longer among the options. */
  readonly presentLabel = input<string>();

  protected readonly compareValues = compareValues;
  /** Whatever kind of no value the control holds, the empty choice has to equal it to be shown. */
  protected readonly noValue = computed(() => {
    const { value } = followed(this.control);
    return value === '' || value === undefined ? value : null;
  });
  /** What the control holds and the options lack. It stays visible, or people would replace what they think is missing. */
  protected readonly present = computed(() => {
    const { value } = followed(this.control);
    const options = this.options();
    if (options.some((option, index) => compareValues(this.getOptionValue(index, option), value))) return null;
    if (isRecord(value)) return value.attributes ? this.getOptionLabel(-1, value) : null;
    if (typeof value !== 'string' || !value) return null;
    if (this.presentLabel() || !options.length) return this.presentLabel();
    return /^\d+$/.test(value) ? 'Deleted' : value;
  });

  getOptionValue(index: number, option: unknown): unknown {
    const read = this.optionValue();
    if (read) return read(index, option as never);
    return isRecord(option) ? option : String(index);
  }

  getOptionLabel(index: number, option: unknown): string {
    const read = this.optionLabel();
    if (read) return read(index, option as never);
    const { title, attributes } = (option ?? {}) as { title?: string; attributes?: Record<string, unknown> };
    return title || String(attributes && 'name' in attributes ? (attributes['name'] ?? '') : option);
  }

  protected isDeleted(option: unknown): boolean {
    return isRecord(option) && !!option.attributes?.['deleted_at'];
  }
}
