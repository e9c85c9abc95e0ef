/*
 * Runs a dialog around ng-bootstrap's month view, for a single day or for a range. On start the
 * incoming text becomes the form's date, which `submit` turns back into text in the single mode.
 * For ranges, `select` moves `fromDate` and `toDate`, and together with the hovered day these
 * decide which days count as ends or as inside. The steps by month and year count from `shown` and
 * go through `show`, which only tells the datepicker where to go and doesn't write `shown` itself.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  model,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import {
  NgbCalendar,
  type NgbDate,
  NgbDatepicker,
  NgbDatepickerContent,
  NgbDatepickerI18n,
  NgbDatepickerMonth,
  type NgbDateStruct,
} from '@ng-bootstrap/ng-bootstrap/datepicker';
import { TranslatePipe } from '../../../core/texts/translator';
import { DateTimeService } from '../../../core/time/date-time.service';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { StepperComponent } from '../../basics/stepper/stepper.component';
import { BaseModal } from '../../dialogs/base-modal';
import { MobileModalComponent } from '../../dialogs/mobile-modal/mobile-modal.component';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../../dialogs/mobile-modal/mobile-modal-slots';
import { BusinessCalendar } from '../calendar/business-calendar';
import { CalendarTexts } from '../calendar/calendar-texts';
import { dayOf, hasTimeZone, toDay } from '../../../core/time/plain-time';
import { FormSelectComponent } from '../select/form-select.component';

/**
 * A month to choose from, as a dialog. It ends with the chosen day, "YYYY-MM-DD"; with `multipleDates`, where two days
 * span a range, with the form's value.
 */
@Component({
  selector: 'vn-form-date-picker-calendar',
  imports: [
    FormButtonComponent,
    FormSelectComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    MobileModalHeaderComponent,
    NgbDatepicker,
    NgbDatepickerContent,
    NgbDatepickerMonth,
    ReactiveFormsModule,
    StepperComponent,
    TranslatePipe,
  ],
  templateUrl: './form-date-picker-calendar.component.html',
  styleUrls: ['../calendar/month.css', './form-date-picker-calendar.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [
    CalendarTexts,
    { provide: NgbDatepickerI18n, useExisting: CalendarTexts },
    { provide: NgbCalendar, useClass: BusinessCalendar },
  ],
})
export class FormDatePickerCalendarComponent extends BaseModal implements OnInit {
  /** Any text with a day; today when there is none. */
  readonly date = model<string>();
  readonly multipleDates = model(false);
  readonly title = model<string>();

  protected readonly form = new FormGroup({
    date: new FormControl<NgbDateStruct | null>(null),
    repeat_service: new FormControl(null),
    ends_repeat: new FormControl(null),
  });
  protected readonly texts = inject(CalendarTexts);
  private readonly dates = inject(DateTimeService);
  /**
   * The providers above make this the `BusinessCalendar`, so today is the business's day here as
   * well.
   */
  private readonly calendar = inject(NgbCalendar);
  /**
   * Can be read only once the view exists, so `ngOnInit` must not navigate with it.
   */
  private readonly picker = viewChild.required(NgbDatepicker);

  /**
   * Taken once, when the dialog is created. It has to stand below `calendar` and above the fields
   * that start from it, because fields are initialised in order.
   */
  protected readonly today = this.calendar.getToday();
  protected readonly fromDate = signal(this.today);
  protected readonly toDate = signal<NgbDate | null>(null);
  protected readonly hoveredDate = signal<NgbDate | null>(null);
  protected readonly shown = signal({ year: this.today.year, month: this.today.month });
  protected start: NgbDateStruct = this.today;

  /** The last day of the range; while it is still open, the one under the pointer. */
  private readonly end = computed(() => this.toDate() ?? this.hoveredDate());

  ngOnInit(): void {
    // Inputs aren't set yet while the fields are initialised, so `date` and `multipleDates` are
    // first read here.
    this.start = this.readDate();
    this.form.controls.date.setValue(this.start);
    // The range opens on today and ten days later: 5 to 15 March if today is the 5th.
    if (this.multipleDates()) this.toDate.set(this.calendar.getNext(this.today, 'd', 10));
  }

  protected submit(): void {
    const { date } = this.form.getRawValue();
    this.save(this.multipleDates() ? this.form.value : toDay(date!));
  }

  protected refresh(): void {
    this.form.controls.date.setValue(this.today);
    this.show(this.today.year, this.today.month);
  }

  /** The first day chosen opens a range, a later one ends it, and any other opens a new one. */
  protected select(day: NgbDate): void {
    // With 5 to 15 March chosen, a click on the 10th starts afresh from there, and one on the 12th
    // then ends the range. While a range is open, a click on its first day or earlier moves the
    // beginning instead.
    if (this.toDate() || !day.after(this.fromDate())) {
      this.fromDate.set(day);
      this.toDate.set(null);
    } else {
      this.toDate.set(day);
    }
  }

  protected isInside(day: NgbDate): boolean {
    // Both ends are left out: from the 10th with the pointer on the 14th, the 11th to the 13th are
    // inside. A pointer before the first day marks nothing.
    return day.after(this.fromDate()) && !!this.end() && day.before(this.end());
  }

  protected isEnd(day: NgbDate): boolean {
    // Asks for `toDate` and not `end`, so a day that is merely hovered isn't drawn as an end.
    return day.equals(this.fromDate()) || day.equals(this.toDate());
  }

  /** Back as far as the month in which the range begins, which without ranges is the present one. */
  protected moveMonth(step: 1 | -1): void {
    const { year, month } = this.shown();
    const from = this.fromDate();
    // Year and month become one number that compares across years: January 2025 is 24301, just
    // above December 2024 with 24300.
    if (step === -1 && year * 12 + month <= from.year * 12 + from.month) return;
    // Counted from 0 so that the division carries the year: December 2024 plus one is 24300, which
    // gives 2025 and remainder 0, so January.
    const next = year * 12 + (month - 1) + step;
    this.show(Math.floor(next / 12), (next % 12) + 1);
  }

  protected moveYear(step: 1 | -1): void {
    const { year, month } = this.shown();
    if (step === -1 && year <= this.today.year) return;
    // Landing in the present year must not lead to a month already past: from March 2025 back to
    // 2024, with today in June 2024, the calendar shows June.
    this.show(year + step, year + step === this.today.year ? Math.max(month, this.today.month) : month);
  }

  private show(year: number, month: number): void {
    this.picker().navigateTo({ year, month });
  }

  private readDate(): NgbDateStruct {
    const value = this.date();
    if (!value) return this.today;
    // A text with a time zone names a moment, whose day depends on the place: 23:30 UTC on the 5th
    // is already the 6th one hour further east. Without a zone, the day is taken as written.
    const day = hasTimeZone(value) ? this.dates.localTime(value).format('YYYY-MM-DD') : dayOf(value);
    // A text in which no day is found falls back to today. "2024-03-05" is split into 2024, 3 and
    // 5.
    const [year, month, date] = (day || toDay(this.today)).split('-').map(Number);
    return { year: year!, month: month!, day: date! };
  }
}
