import { ChangeDetectionStrategy, Component, computed, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { BaseFormControl, parentForm } from '../base-form-control';
import type { RecordLike } from '../compare-values';
import { FormLabelComponent } from '../label/form-label.component';
import { FormRadioComponent } from './form-radio.component';

/** Reads a text or a value from a record of the list. */
export type RecordReader<Result> = (record: never) => Result;

/** One record of a list, each row with up to two lines of explanation. */
@Component({
  selector: 'vn-form-radio-list',
  imports: [FormLabelComponent, FormRadioComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './form-radio-list.component.html',
  styleUrl: '../rows.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormRadioListComponent), multi: true }],
  viewProviders: [parentForm],
})
export class FormRadioListComponent extends BaseFormControl {
  /** Title and the text for an empty list are shown as they are: callers translate them. */
  readonly title = input<string>();
  readonly notFound = input('Not found');
  readonly label = input<string>();
  readonly values = input<{ data: readonly RecordLike[] }>({ data: [] });
  readonly optionLabel = input<RecordReader<string>>();
  readonly optionValue = input<RecordReader<unknown>>();
  readonly optionSubtext = input<RecordReader<string | undefined>>();
  readonly optionExample = input<RecordReader<string | undefined>>();

  protected readonly options = computed(() =>
    this.values().data.map((record) => {
      const read = <Result>(reader: RecordReader<Result> | undefined) => reader?.(record as never);
      return {
        record,
        label: read(this.optionLabel()) ?? String(record.attributes?.['name'] ?? ''),
        value: this.optionValue() ? read(this.optionValue()) : record,
        subtext: read(this.optionSubtext()),
        example: read(this.optionExample()),
      };
    }),
  );
}
