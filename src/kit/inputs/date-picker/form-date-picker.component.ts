import { ChangeDetectionStrategy, Component, computed, DestroyRef, forwardRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { DateTimeService } from '../../../core/time/date-time.service';
import { DateFormatPipe } from '../../../core/time/date.pipes';
import { IconComponent } from '../../basics/icon/icon.component';
import { BaseFormControl } from '../base-form-control';
import { addDays, dayOf, hasTimeZone } from '../../../core/time/plain-time';
import { followed } from '../../forms/followed';
import { FormLabelComponent } from '../label/form-label.component';
import { typedDay } from '../typed-day';

/**
 * One day, "YYYY-MM-DD", chosen with the device's own calendar. The control never stays empty, and every change wipes
 * its errors: rules about the day belong to the form group.
 */
@Component({
  selector: 'vn-form-date-picker',
  imports: [DateFormatPipe, FormLabelComponent, IconComponent, NgbTooltip, TranslatePipe],
  templateUrl: './form-date-picker.component.html',
  styleUrl: './form-date-picker.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormDatePickerComponent), multi: true }],
})
export class FormDatePickerComponent extends BaseFormControl<string> {
  readonly label = input<string>();
  /** Names the calendar to screen readers. */
  readonly title = input('Calendar');
  readonly type = input<'normal' | 'dashed'>('normal');
  /** "view" only shows the day. */
  readonly action = input<'picker' | 'view'>('picker');
  /** The first and last day that the device's calendar offers. */
  readonly minDate = input<string | null>();
  readonly maxDate = input<string | null>();
  readonly multipleSelect = input(false);

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  protected readonly value = computed(() => followed(this.control).value);
  protected readonly isDisabled = computed(() => followed(this.control).disabled);

  private readonly dates = inject(DateTimeService);
  private readonly destroyRef = inject(DestroyRef);

  override onInit(): void {
    super.onInit();
    if (!this.control.value) this.control.setValue(this.readDay(null));
    this.control.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.control.markAsTouched();
      this.control.setErrors(null);
    });
  }

  override writeValue(): void {
    super.writeValue();
    const day = this.readDay(this.control.value);
    if (day !== this.control.value) this.control.setValue(day, { emitEvent: false });
  }

  prevDay(): void {
    this.move(-1);
  }

  nextDay(): void {
    this.move(1);
  }

  protected openCalendar(event: Event): void {
    // Some browsers open their calendar only from its own small button, others refuse when they have none.
    try {
      (event.target as HTMLInputElement).showPicker();
    } catch {
      return;
    }
  }

  /** Hears `input`: in WebKit `change` comes only after `blur`, which puts the old day back. */
  protected choose(event: Event): void {
    const day = typedDay(event.target as HTMLInputElement);
    if (day) this.write(day);
  }

  /** What was left half typed goes back to the day that the control holds. */
  protected restore(event: Event): void {
    (event.target as HTMLInputElement).value = this.control.value ?? '';
    this.control.markAsTouched();
  }

  private move(days: number): void {
    const day = dayOf(this.control.value);
    if (day) this.write(addDays(day, days));
  }

  private write(day: string): void {
    this.control.markAsDirty();
    this.control.setValue(day);
  }

  /** A moment becomes the business's day. A plain day, and the digits of a clock, pass no time zone. */
  private readDay(value: string | null): string {
    if (value && !hasTimeZone(value)) return dayOf(value) || value;
    return this.dates.businessTime(value || undefined).format(DateFormats.date_system);
  }
}
