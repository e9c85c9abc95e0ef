/*
 * Splits a number of minutes into an hour list and a minute list, and joins the two again when the
 * user chooses. Values from the form arrive in writeValue() and go silently into the inner group;
 * choices come out through the subscription in the constructor, which writes the sum to the outer
 * control. That write returns through writeValue(), so the lists settle on the normal split.
 * Values outside the usual steps are kept in two signals, from which the option lists are
 * computed.
 */
import { ChangeDetectionStrategy, Component, computed, forwardRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, NG_VALUE_ACCESSOR, ReactiveFormsModule, Validators } from '@angular/forms';
import { Translator } from '../../../core/texts/translator';
import { BaseFormControl } from '../base-form-control';
import { FormErrorsComponent } from '../errors/form-errors.component';
import { isRequired } from '../is-required';
import { FormLabelComponent } from '../label/form-label.component';
import { FormSelectComponent } from '../select/form-select.component';

interface DurationOption {
  label: string;
  value: number;
}

const wholeDay = 24 * 60;

/** A length of time, held in minutes and chosen in hours and minutes. */
@Component({
  selector: 'vn-form-duration',
  imports: [FormErrorsComponent, FormLabelComponent, FormSelectComponent, ReactiveFormsModule],
  templateUrl: './form-duration.component.html',
  styleUrl: './form-duration.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormDurationComponent), multi: true }],
})
export class FormDurationComponent extends BaseFormControl<number> {
  readonly label = input<string>();

  protected readonly formGroup = new FormGroup({
    hours: new FormControl(0, { nonNullable: true }),
    minutes: new FormControl(30, { nonNullable: true }),
  });
  /**
   * Thirteen steps of five run from 0 to 60, not 55, because a whole day is shown as 23 hours and
   * 60 minutes. Being computed lazily, the lists may use the fields declared further down.
   */
  protected readonly minutes = computed(() => this.options(13, 5, this.otherMinutes(), 'min', 'min'));
  protected readonly hours = computed(() => this.options(24, 1, this.otherHours(), 'h', 'hour'));

  private readonly translator = inject(Translator);
  /** Stored values that the lists do not offer. */
  private readonly otherMinutes = signal<readonly number[]>([]);
  private readonly otherHours = signal<readonly number[]>([]);

  constructor() {
    super();
    this.formGroup.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      const { hours, minutes } = this.formGroup.getRawValue();
      this.control.markAsDirty();
      // Comes back through writeValue(), which sets the inner group without an event, so there is
      // no loop. 2 hours and 60 minutes become 180 and then show as 3 hours and 0 minutes.
      this.control.setValue(60 * hours + minutes);
    });
  }

  override onInit(): void {
    super.onInit();
    if (isRequired(this.control)) {
      // Zero minutes pass this rule, since Validators.required refuses missing and empty values
      // but not the number 0.
      this.formGroup.controls.minutes.addValidators((minutes) => Validators.required(minutes));
    }
  }

  override writeValue(): void {
    super.writeValue();
    // Angular stores the new value in the control before it calls writeValue(), so it can be read
    // from there.
    const total = this.control.value;
    // A value that was emptied looks like one that was never chosen.
    if (total === null || total === undefined) this.formGroup.reset(undefined, { emitEvent: false });
    else this.setValue(Number(total));
  }

  /**
   * An event from here would reach the subscription in the constructor, which would mark the
   * control dirty and write a value that nobody chose.
   */
  setDisabledState(isDisabled: boolean): void {
    if (isDisabled) this.formGroup.disable({ emitEvent: false });
    else this.formGroup.enable({ emitEvent: false });
  }

  /**
   * With "this: void" the function cannot use the component, so it can be handed over unbound.
   */
  protected readValue(this: void, _index: number, option: DurationOption): number {
    return option.value;
  }

  protected readLabel(this: void, _index: number, option: DurationOption): string {
    return option.label;
  }

  private setValue(total: number): void {
    // The hours end at 23: the last hour of a whole day shows as 60 minutes.
    const hours = total === wholeDay ? 23 : Math.floor(total / 60);
    // Counted from the hours chosen above, so 1440 leaves 1440 - 1380 = 60, while 67 leaves 7 and
    // 1500 leaves 0.
    const minutes = total - 60 * hours;
    // An unusual value joins the list once and stays there after the control has moved on.
    // Returning the same array for usual values leaves the signal unchanged.
    this.otherMinutes.update((others) => (minutes % 5 ? [...new Set([...others, minutes])] : others));
    this.otherHours.update((others) => (hours > 23 ? [...new Set([...others, hours])] : others));
    this.formGroup.setValue({ hours, minutes }, { emitEvent: false });
  }

  private options(count: number, step: number, others: readonly number[], unit: string, otherUnit: string) {
    const usual = Array.from({ length: count }, (_, index) => this.option(index * step, unit));
    const further = others.map((value) => this.option(value, otherUnit));
    // Sorted by number, so an extra 7 stands between 5 and 10 instead of at the end.
    return [...usual, ...further].sort((a, b) => a.value - b.value);
  }

  private option(value: number, unit: string): DurationOption {
    return { value, label: `${value}${this.translator.translate(unit)}` };
  }
}
