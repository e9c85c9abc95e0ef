import { ChangeDetectionStrategy, Component, forwardRef, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  FormControl,
  FormGroup,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  ReactiveFormsModule,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { IconComponent } from '../../basics/icon/icon.component';
import { refreshFollowers } from '../../forms/followed';
import { BaseFormControl } from '../base-form-control';
import { clockTime, dayOf, timeOf } from '../../../core/time/plain-time';
import { FormErrorsComponent } from '../errors/form-errors.component';
import { FieldDirective } from '../field.directive';
import { DateFieldDirective } from '../input/date-field.directive';
import { FormLabelComponent } from '../label/form-label.component';
import { TimePickerComponent } from '../time-picker/time-picker.component';

const noon = '1970-01-01T12:00:00.000Z';

/**
 * A day and a time of day as one text, "YYYY-MM-DD HH:mm". Field, list and text always show the same digits. The control
 * is written without a change event: forms read it when they save.
 */
@Component({
  selector: 'vn-form-datetime-input',
  imports: [
    DateFieldDirective,
    FieldDirective,
    FormErrorsComponent,
    FormLabelComponent,
    IconComponent,
    ReactiveFormsModule,
    TimePickerComponent,
  ],
  templateUrl: './date-time-input.component.html',
  styleUrls: ['../field.css', './date-time-input.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DateTimeInputComponent), multi: true },
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => DateTimeInputComponent), multi: true },
  ],
})
export class DateTimeInputComponent extends BaseFormControl<string> implements Validator {
  readonly dateLabel = input<string>();
  readonly timeLabel = input<string>();

  protected readonly icons = IconsEnum;
  protected readonly formGroup = new FormGroup({
    date: new FormControl('', { nonNullable: true }),
    time: new FormControl(noon, { nonNullable: true }),
  });

  constructor() {
    super();
    this.formGroup.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.control.markAsDirty();
      this.control.setValue(this.join(), { emitEvent: false });
      // Rules of the whole form may compare two of these.
      refreshFollowers(this.control);
      if (this.control.parent) refreshFollowers(this.control.parent);
    });
  }

  override writeValue(): void {
    super.writeValue();
    // Writing the fields again would wipe out a half typed day.
    if ((this.control.value || null) === this.join()) return;
    const date = dayOf(this.control.value);
    const time = date ? clockTime(date, timeOf(this.control.value)) : noon;
    this.formGroup.setValue({ date, time }, { emitEvent: false });
    if (date) this.control.setValue(this.join(), { emitEvent: false });
  }

  /** A half typed day must not pass for none. */
  validate(): ValidationErrors | null {
    return this.formGroup.controls.date.invalid ? { pattern: true } : null;
  }

  setDisabledState(isDisabled: boolean): void {
    if (isDisabled) this.formGroup.disable({ emitEvent: false });
    else this.formGroup.enable({ emitEvent: false });
  }

  /** Without a day the time alone says nothing. */
  private join(): string | null {
    const { date, time } = this.formGroup.getRawValue();
    return date ? `${date} ${timeOf(time)}` : null;
  }
}
