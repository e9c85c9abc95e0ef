/*
 * Feeds a page of sample inputs from several form groups, which hold filled, empty, faulty and
 * disabled values. Computed texts write out what some of the groups contain, so the effect of an
 * input on its control can be read. Once the fields are set up, the constructor sets the time
 * zone, marks some controls as touched and ties one control to a save that fails.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators, type ValidatorFn } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { switchMap, throwError, timer } from 'rxjs';
import { DateTimeService } from '../../core/time/date-time.service';
import { MonthStepperComponent } from '../../kit/basics/stepper/month-stepper.component';
import { BirthdayPickerComponent } from '../../kit/inputs/birthday-picker/birthday-picker.component';
import { CheckboxBoxComponent } from '../../kit/inputs/checkbox/checkbox-box.component';
import { FormCheckboxEmployeeListComponent } from '../../record-kit/checkbox-lists/form-checkbox-employee-list.component';
import { FormCheckboxLocationListComponent } from '../../record-kit/checkbox-lists/form-checkbox-location-list.component';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';
import { FormCheckboxComponent } from '../../kit/inputs/checkbox/form-checkbox.component';
import { ColorPickerComponent } from '../../kit/inputs/color-picker/color-picker.component';
import { FormDatePickerCalendarComponent } from '../../kit/inputs/date-picker-calendar/form-date-picker-calendar.component';
import { FormDatePickerComponent } from '../../kit/inputs/date-picker/form-date-picker.component';
import { DateTimeInputComponent } from '../../kit/inputs/date-time-input/date-time-input.component';
import { FormDurationComponent } from '../../kit/inputs/duration/form-duration.component';
import { saveAtOnce } from '../../kit/forms/save-at-once';
import { followed } from '../../kit/forms/followed';
import { FormInputComponent } from '../../kit/inputs/input/form-input.component';
import { FormLabelLinkComponent } from '../../kit/inputs/label/form-label-link.component';
import { FormPhoneNumberComponent } from '../../record-kit/phone-number/form-phone-number.component';
import { FormRadioBoxComponent } from '../../kit/inputs/radio/form-radio-box.component';
import { FormRadioListComponent } from '../../kit/inputs/radio/form-radio-list.component';
import { FormRadioSlideComponent } from '../../kit/inputs/radio/form-radio-slide.component';
import { FormRadioComponent } from '../../kit/inputs/radio/form-radio.component';
import { RangeFormInput } from '../../kit/inputs/range/range-form-input.component';
import { FormSelectComponent } from '../../kit/inputs/select/form-select.component';
import { FormSwitchComponent } from '../../kit/inputs/switch/form-switch.component';
import { Location } from '../../records/business/location';
import { DialogOpener, plain } from '../../kit/dialogs/dialog-opener';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { sampleRecords } from './samples/sample-records';

/**
 * Null, an empty text and an empty array fail, while 0 and false pass. That is why it also serves
 * the `locations` array, whose value is a list.
 */
const required: ValidatorFn = (control) => Validators.required(control);
import { TimePickerComponent } from '../../kit/inputs/time-picker/time-picker.component';

/** Every input in its states. */
@Component({
  selector: 'app-controls',
  imports: [
    BirthdayPickerComponent,
    CheckboxBoxComponent,
    ColorPickerComponent,
    DateTimeInputComponent,
    FormCheckboxComponent,
    FormCheckboxEmployeeListComponent,
    FormCheckboxListComponent,
    FormCheckboxLocationListComponent,
    FormDatePickerComponent,
    FormDurationComponent,
    FormInputComponent,
    FormLabelLinkComponent,
    FormPhoneNumberComponent,
    FormRadioBoxComponent,
    FormRadioComponent,
    FormRadioListComponent,
    FormRadioSlideComponent,
    FormSelectComponent,
    FormSwitchComponent,
    MonthStepperComponent,
    RangeFormInput,
    FormButtonComponent,
    ReactiveFormsModule,
    TimePickerComponent,
  ],
  templateUrl: './controls.component.html',
  styleUrl: './controls.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [sampleRecords],
})
export class ControlsComponent {
  /**
   * The second one has a deleted_at, and `selects.deleted` holds its id: the case of a chosen
   * record that has since been deleted.
   */
  protected readonly employees = [
    { id: '1', attributes: { name: 'Ana Todorova' } },
    { id: '2', attributes: { name: 'Daniel Moore', deleted_at: '2026-01-01' } },
  ];
  protected readonly genders = [{ title: 'Female' }, { title: 'Male' }];

  /**
   * `wrong` breaks both of its rules: 'ana@' is no full address and has 4 characters where 6 are
   * needed. `name` is empty and so invalid too, but is not marked as touched in the constructor.
   */
  protected readonly texts = new FormGroup({
    email: new FormControl(''),
    name: new FormControl('', required),
    wrong: new FormControl('ana@', [(control) => Validators.email(control), Validators.minLength(6)]),
    disabled: new FormControl({ value: 'ana@example.com', disabled: true }),
    password: new FormControl('blue-door'),
    price: new FormControl('12.50'),
    notes: new FormControl('Prefers the chair by the window.'),
    birthday: new FormControl('1991-03-08'),
    start: new FormControl('2026-10-16T14:30'),
    time: new FormControl('14:30'),
  });

  /**
   * `employee` and `wrong` start out the same, required and empty. They differ only in that the
   * constructor marks `wrong` as touched, which sets an untouched fault beside a touched one.
   */
  protected readonly selects = new FormGroup({
    gender: new FormControl('0'),
    employee: new FormControl(null, required),
    deleted: new FormControl({ id: '2' }),
    wrong: new FormControl(null, required),
    disabled: new FormControl({ value: '1', disabled: true }),
  });

  /** The server refuses it, a moment later. */
  protected readonly refused = new FormGroup({ active: new FormControl(true, { nonNullable: true }) });

  /**
   * Null is a choice of its own here, beside the texts '1' and '0'. `choices.state` starts at '1',
   * so at 'Active'.
   */
  protected readonly states = [
    { value: '1', title: 'Active' },
    { value: '0', title: 'Inactive' },
    { value: null, title: 'All' },
  ];
  /**
   * The index pairs the two lists: 'Colour club' starts selected, 'Nail art' does not. Another
   * entry in the list of booleans needs a name at the same place.
   */
  protected readonly groups = [true, false].map(
    (selected, index) =>
      new FormGroup({ name: new FormControl(['Colour club', 'Nail art'][index]), selected: new FormControl(selected) }),
  );
  /**
   * The disabled controls do not appear in the group's `value`, so `chosen` leaves out
   * forbiddenOn, forbiddenOff and blocked.
   */
  protected readonly choices = new FormGroup({
    on: new FormControl(true),
    off: new FormControl(false),
    forbiddenOn: new FormControl({ value: true, disabled: true }),
    forbiddenOff: new FormControl({ value: false, disabled: true }),
    regulars: new FormControl(true),
    vip: new FormControl(false),
    blocked: new FormControl({ value: true, disabled: true }),
    by: new FormControl('location'),
    state: new FormControl('1'),
    method: new FormControl('card'),
    sms: new FormControl(true),
    duration: new FormControl(67, required),
    day: new FormControl(1440),
  });

  /**
   * `lists.tax` starts with the id '1', which is the first of these.
   */
  protected readonly taxes = {
    data: [
      { id: '1', attributes: { name: 'Included' } },
      { id: '2', attributes: { name: 'Added' } },
    ],
  };
  /**
   * Object.assign fills a real Location instead of making a plain object, so the methods of the
   * class stay available.
   */
  protected readonly linked = { data: [Object.assign(new Location(), { id: 'Lake Street' })] };
  /**
   * `locations` is invalid from the start, as an empty array does not satisfy `required`. The
   * other two arrays may stay empty.
   */
  protected readonly lists = new FormGroup({
    locations: new FormArray([], required),
    employees: new FormArray([]),
    resources: new FormArray([]),
    tax: new FormControl({ id: '1' }, required),
  });
  /**
   * Only the id '1' gets the first text; any other id falls to the second.
   */
  protected readonly explainTax = (tax: { id: string }) =>
    tax.id === '1' ? 'The price holds it' : 'On top of the price';

  /**
   * From 5 to 90 in steps of 5 there are 18 stops; 15 is the third and 90 the last. The label
   * functions turn a value such as 15 into '15 min'.
   */
  protected readonly slotLength = {
    min: 5,
    max: 90,
    step: 5,
    minValueLabelEvent: (value: number) => `${value} min`,
    maxValueLabelEvent: (value: number) => `${value} min`,
    currentValueLabelEvent: (value: number) => `${value} min`,
  };
  /**
   * The two phone numbers cover different beginnings: one of digits only with no country chosen,
   * the other with spaces and a country already set. The second is also marked as touched in the
   * constructor.
   */
  protected readonly others = new FormGroup({
    slot: new FormControl(15),
    hours: new FormControl(6),
    longest: new FormControl(90),
    color: new FormControl('ff6801'),
    none: new FormControl(null),
    phone: new FormControl('885550101'),
    phone_country: new FormControl(null),
    old_phone: new FormControl('88 555 0101', required),
    old_phone_country: new FormControl({ id: 'GB' }),
  });
  /**
   * The replacer shortens a country to its id, so { id: 'GB' } is written as "GB". For a null
   * country it returns undefined, and JSON.stringify then drops the key: phone_country is absent
   * until one is chosen.
   */
  protected readonly picked = computed(() =>
    JSON.stringify(followed(this.others).value, (key, value: unknown) =>
      key.endsWith('country') ? (value as { id: string } | null)?.id : value,
    ),
  );
  protected readonly month = signal('2026-09');
  protected readonly answer = signal('');
  private readonly dialogs = inject(DialogOpener);

  /**
   * The promise of the dialog has two ends: a result is written out as JSON, a rejection as
   * 'dismissed'. Both go into `answer`, so each dialog replaces the text of the one before.
   */
  protected openCalendar(multipleDates: boolean): void {
    const inputs = { title: 'Calendar', multipleDates };
    this.dialogs.openDialog(FormDatePickerCalendarComponent, inputs, plain).then(
      (result) => this.answer.set(JSON.stringify(result)),
      () => this.answer.set('dismissed'),
    );
  }

  /**
   * The moments lie around the change to summer time in the default zone. `moment` is 22:30 UTC,
   * there two hours ahead and so 00:30 on the next day; `start` falls after the change, so 03:12
   * UTC is 06:12. `birthday` has no year and names a day that only leap years have.
   */
  protected readonly times = new FormGroup({
    day: new FormControl('2026-03-28'),
    moment: new FormControl('2026-03-28T22:30:00Z'),
    disabled: new FormControl({ value: '2026-10-16', disabled: true }),
    start: new FormControl('2026-03-29T03:12:00.000Z'),
    opens: new FormControl('09:30'),
    paid: new FormControl('2026-03-29T03:30:00.000Z'),
    until: new FormControl('', required),
    birthday: new FormControl('02-29'),
  });
  /** What the controls hold, also after the inputs that write without an event. */
  protected readonly held = computed(() => {
    // Called for its effect alone: a control's value is no signal, so without this the computed
    // would keep its first text.
    for (const control of Object.values(this.times.controls)) followed(control);
    // getRawValue() includes disabled controls, which `value` would leave out, so `disabled` is in
    // this text as well.
    return JSON.stringify(this.times.getRawValue());
  });

  /**
   * Goes by `value`, so it lists only the enabled choices, unlike `held`.
   */
  protected readonly chosen = computed(() => JSON.stringify(followed(this.choices).value));

  constructor() {
    // The salon's time zone: "?zone=Pacific/Auckland" in the address sets another.
    const zone = inject(ActivatedRoute).snapshot.queryParamMap.get('zone');
    // Runs before the template is first drawn, so the date and time inputs start out in this zone.
    // Without the parameter `zone` is null and the default applies.
    inject(DateTimeService).setTimezone(zone ?? 'Europe/Sofia');
    // Sets by hand what otherwise happens when a user leaves an input, so that a display which
    // waits for touched controls has its faults to show at once.
    this.texts.controls.wrong.markAsTouched();
    this.selects.controls.wrong.markAsTouched();
    this.others.controls.old_phone.markAsTouched();
    const { active } = this.refused.controls;
    // The error is thrown inside switchMap, so it comes after the second has passed and not at
    // once. `restore` puts back true, the starting value, and emitEvent: false keeps valueChanges
    // silent, so that putting it back does not pass for another change to save.
    saveAtOnce(active, {
      save: () => timer(1000).pipe(switchMap(() => throwError(() => new Error('Refused on purpose')))),
      restore: () => active.reset(true, { emitEvent: false }),
    });
  }
}
