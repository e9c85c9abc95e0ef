import { ChangeDetectionStrategy, Component, computed, forwardRef, inject, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { BaseFormControl, parentForm } from '../base-form-control';
import { clockTime, timeAt, timeOf } from '../../../core/time/plain-time';
import { FormSelectComponent } from '../select/form-select.component';

interface TimeOption {
  label: string;
  value: string;
}

/**
 * A time of day from a list. As "datetime" the control holds the chosen digits on today's date and marked as UTC, which
 * no time zone may move; as "time" it holds "HH:mm".
 */
@Component({
  selector: 'vn-form-time-picker',
  imports: [FormSelectComponent, ReactiveFormsModule],
  templateUrl: './time-picker.component.html',
  styles: ':host { display: block; min-width: 0; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => TimePickerComponent), multi: true }],
  viewProviders: [parentForm],
  host: { '(change)': 'normalise()' },
})
export class TimePickerComponent extends BaseFormControl<string> {
  readonly label = input<string | undefined>('Set time');
  readonly type = input<'datetime' | 'time'>('datetime');
  /** Minutes between two times of the list. */
  readonly step = input(5);

  protected readonly options = computed(() =>
    [...this.grid(), ...this.others()].sort().map((time): TimeOption => ({ label: time, value: this.valueAt(time) })),
  );

  private readonly dates = inject(DateTimeService);
  private readonly today = signal(this.readToday());
  /** Times beside the grid that the control has held. */
  private readonly others = signal<readonly string[]>([]);

  override onInit(): void {
    super.onInit();
    if (this.type() === 'datetime' && !this.control.value) this.control.setValue(this.valueAt('12:00'));
  }

  override writeValue(): void {
    super.writeValue();
    this.normalise();
  }

  protected readValue(this: void, _index: number, option: TimeOption): string {
    return option.value;
  }

  protected readLabel(this: void, _index: number, option: TimeOption): string {
    return option.label;
  }

  /** Moves a value onto today, so that it equals a choice of the list. */
  protected normalise(): void {
    const time = this.type() === 'datetime' && timeOf(this.control.value);
    if (!time) return;
    this.today.set(this.readToday());
    if (!this.grid().includes(time)) {
      this.others.update((others) => [...new Set([...others, time])]);
    }
    const value = this.valueAt(time);
    if (value !== this.control.value) this.control.setValue(value, { emitEvent: false });
  }

  private grid(): string[] {
    const minutes = Array.from({ length: Math.ceil(60 / this.step()) }, (_, index) => index * this.step());
    return Array.from({ length: 24 }, (_, hour) => minutes.map((minute) => timeAt(hour * 60 + minute))).flat();
  }

  private valueAt(time: string): string {
    return this.type() === 'time' ? time : clockTime(this.today(), time);
  }

  private readToday(): string {
    return this.dates.utcTime().format(DateFormats.date_system);
  }
}
