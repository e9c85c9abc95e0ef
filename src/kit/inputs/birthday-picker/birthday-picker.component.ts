/*
 * Lets a user pick a month and a day with ng-bootstrap's datepicker, which itself works in full
 * dates. The providers bridge the gap: the adapter adds the fixed year on the way in and cuts it
 * off on the way out, and the formatter writes the text of the field. The starting month and
 * `hasValue` follow the inherited control, and `clear` writes to that control directly.
 */
import { ChangeDetectionStrategy, Component, computed, forwardRef, inject, input } from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import {
  NgbDateAdapter,
  NgbDateParserFormatter,
  NgbDatepickerI18n,
  NgbDatepickerMonth,
  NgbInputDatepicker,
  type NgbDatepicker,
} from '@ng-bootstrap/ng-bootstrap/datepicker';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../basics/icon/icon.component';
import { BaseFormControl } from '../base-form-control';
import { CalendarTexts } from '../calendar/calendar-texts';
import { FieldDirective } from '../field.directive';
import { followed } from '../../forms/followed';
import { BirthdayAdapter, BirthdayFormatter, birthdayYear } from './birthday-date';

/** A day of the year without its year, held as "MM-DD". */
@Component({
  selector: 'vn-birthday-picker',
  imports: [FieldDirective, IconComponent, NgbDatepickerMonth, NgbInputDatepicker, ReactiveFormsModule, TranslatePipe],
  templateUrl: './birthday-picker.component.html',
  styleUrls: ['../field.css', '../calendar/month.css', './birthday-picker.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => BirthdayPickerComponent), multi: true },
    CalendarTexts,
    { provide: NgbDatepickerI18n, useExisting: CalendarTexts },
    { provide: NgbDateAdapter, useClass: BirthdayAdapter },
    { provide: NgbDateParserFormatter, useClass: BirthdayFormatter },
  ],
})
export class BirthdayPickerComponent extends BaseFormControl<string> {
  /** Names the field to screen readers. */
  readonly ariaLabel = input('Birthday');

  protected readonly icons = IconsEnum;
  /** The month of the birthday, else the first. */
  protected readonly start = computed(() => ({
    year: birthdayYear,
    month: Number(followed(this.control).value?.slice(0, 2)) || 1,
  }));
  protected readonly hasValue = computed(() => !!followed(this.control).value);
  private readonly texts = inject(CalendarTexts);

  protected months(): string[] {
    // Months count from 1 here, so index 0 asks for January. The names are read anew on each call
    // and so follow a change of language.
    return Array.from({ length: 12 }, (_, index) => this.texts.getMonthFullName(index + 1));
  }

  protected showMonth(calendar: NgbDatepicker, event: Event): void {
    // Options count from 0 and months from 1: index 1 leads to February. This holds only while the
    // options stand in the order of `months()`, with nothing before them.
    calendar.navigateTo({ year: birthdayYear, month: (event.target as HTMLSelectElement).selectedIndex + 1 });
  }

  protected clear(): void {
    // Setting a value from code leaves a control pristine, so it is marked by hand, and first, so
    // that listeners to the new value already find it dirty.
    this.control.markAsDirty();
    this.control.setValue(null);
  }
}
