/*
 * Shows the calendar settings in a form and hands the edited values back to whoever opened the
 * dialog. The plain values sit in form controls, the picked employees and resources in two
 * signals, because further dialogs change those. The constructor ties the parts together: a
 * location change announced by the app is written to the service and into the form, and a new
 * location id in the form empties the employee picks. Apart from that location nothing is written
 * to the service here; storing the result is up to the caller.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { distinctUntilChanged, map, skip, startWith } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { TranslatePipe, Translator } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { followed } from '../../../kit/forms/followed';
import { FormRadioSlideComponent } from '../../../kit/inputs/radio/form-radio-slide.component';
import { RangeFormInput, type RangeOptions } from '../../../kit/inputs/range/range-form-input.component';
import { FormSelectLocationComponent } from '../../../record-kit/selects/form-select-location.component';
import { BaseCollection } from '../../../json-api/base-collection';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { Employee } from '../../../records/staff/employee';
import type { Location } from '../../../records/business/location';
import type { Resource } from '../../../records/services/resource';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableComponent } from '../../../kit/lists/mobile-table/mobile-table.component';
import { EmployeeListComponent } from '../pickers/employee-list.component';
import { ResourcesListComponent } from '../pickers/resources-list.component';
import { CalendarSettingsService, type CalendarSettings } from '../shared/calendar-settings.service';
import { CalendarViewByEnum, CalendarViewEnum } from '../shared/calendar-view.enum';

/** How the calendar looks. It works on copies and hands everything back with "Apply settings". */
@Component({
  selector: 'app-settings',
  imports: [
    FormButtonComponent,
    FormRadioSlideComponent,
    FormSelectLocationComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    MobileTableColumnComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    RangeFormInput,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './calendar-settings.component.html',
  styleUrl: './calendar-settings.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarSettingsComponent extends BaseModal {
  private readonly logger = new Logger('app-settings');
  private readonly settings = inject(CalendarSettingsService);
  private readonly translator = inject(Translator);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  /**
   * The service is read once, while the component is constructed, so `settings` has to be declared
   * above. Later changes in the service do not reach the form, except for a location that comes as
   * an event. The slot length is taken in minutes: "00:30:00" becomes 30.
   */
  protected readonly settingsForm = new FormGroup({
    slotDuration: required(this.settings.slotDurationAsMinutes),
    outsideWorkingHours: required(this.settings.outsideWorkingHours),
    location: required(this.settings.location),
    viewBy: required(this.settings.viewBy),
    initialView: required(this.settings.initialView),
  });
  private readonly selectedEmployees = signal(copyOf(this.settings.selectedEmployees));
  private readonly selectedResources = signal(copyOf(this.settings.selectedResources));

  /**
   * From 5 to 90 in steps of 5 there are 18 lengths to choose from, shown as "15 min".
   */
  protected readonly slotLengths = computed(() =>
    this.rangeOf(5, 90, 5, (count) => `${count} ${this.translator.translate('min')}`),
  );
  /**
   * Zero is allowed and means no hours besides the working time. The count is handed to the
   * translator as a parameter, so each language can place it where it belongs.
   */
  protected readonly hours = computed(() =>
    this.rangeOf(0, 6, 1, (count) => this.translator.translate('{count} hours', { count })),
  );
  protected readonly columns = [
    { title: 'Employees', value: CalendarViewByEnum.employees },
    { title: 'Resources', value: CalendarViewByEnum.resources },
  ];
  protected readonly views = [
    { title: 'Day', value: CalendarViewEnum.resourceTimeGridDay },
    { title: 'Week', value: CalendarViewEnum.resourceTimeGridWeek },
    { title: 'List day', value: CalendarViewEnum.listDay },
    { title: 'List week', value: CalendarViewEnum.listWeek },
  ];
  /**
   * Without a location the form is invalid, since every control is required. `apply` does not
   * check this itself.
   */
  protected readonly isInvalid = computed(() => followed(this.settingsForm).invalid);
  private readonly isByEmployees = computed(
    () => followed(this.settingsForm.controls.viewBy).value === CalendarViewByEnum.employees,
  );
  /** "Filter by Employees - (2 selected)" */
  protected readonly picksTitle = computed(() => {
    const translate = (key: string) => this.translator.translate(key);
    const byEmployees = this.isByEmployees();
    const { length } = (byEmployees ? this.selectedEmployees() : this.selectedResources()).data;
    // No picked employee means all of them, so the title ends in "all". Resources have no such
    // rule in the title: none picked reads "(0 selected)".
    const picks = byEmployees && !length ? translate('all') : `(${length} ${translate('selected')})`;
    return `${translate(byEmployees ? 'Filter by Employees' : 'Filter by Resources')} - ${picks}`;
  });

  constructor() {
    super();
    // `startWith` supplies the present id for the first comparison, and `skip(1)` drops it again,
    // so that opening the dialog does not empty the picks. Starting at location 3, another object
    // with id 3 is held back, while id 4 passes and empties them.
    const { location } = this.settingsForm.controls;
    // The select may put another object of the same location into the form, which is no change.
    location.valueChanges
      .pipe(
        startWith(location.value),
        map((value) => value?.id),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe({
        // The picked employees belong to the former location. A new collection is set, because the
        // signal would not notify anyone if the old one were emptied in place.
        next: () => this.selectedEmployees.set(new BaseCollection<Employee>()),
        error: (err: unknown) => this.logger.error('err', err),
      });
    inject(EventQueueService)
      .on<Location>(AppEventsEnum.LocationChanged)
      .pipe(takeUntilDestroyed())
      .subscribe({
        // An event without a payload counts as no location.
        next: ({ payload = null }) => {
          this.settings.location = payload;
          // Also runs the subscription above, which empties the employee picks if the id is a
          // different one.
          location.setValue(payload);
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /**
   * Opens the picker for the kind of column that is chosen in the form at this moment, not the one
   * stored in the service. The answer replaces the picks of that kind only, so switching back and
   * forth loses nothing.
   */
  protected openPicker(): void {
    if (this.isByEmployees()) {
      // The location comes from the form, so the picker fits a location that was chosen here but
      // not applied yet.
      const inputs = { selectedEmployees: this.selectedEmployees(), location: this.settingsForm.value.location };
      // The second argument of `then` handles a rejected dialog only. An error thrown while the
      // picks are being set would not be swallowed by it.
      this.dialogs
        .openDialog<EmployeeListComponent, BaseCollection<Employee>>(
          EmployeeListComponent,
          inputs,
          sliding,
          this.injector,
        )
        .then((picks) => this.selectedEmployees.set(picks), ignoreDismissal);
    } else {
      const inputs = { selectedResources: this.selectedResources() };
      this.dialogs
        .openDialog<ResourcesListComponent, BaseCollection<Resource>>(
          ResourcesListComponent,
          inputs,
          sliding,
          this.injector,
        )
        .then((picks) => this.selectedResources.set(picks), ignoreDismissal);
    }
  }

  protected apply(): void {
    // `getRawValue` includes disabled controls and is typed without missing values, unlike
    // `value`.
    const { slotDuration, viewBy, outsideWorkingHours, location, initialView } = this.settingsForm.getRawValue();
    // `Required` makes the compiler ask for every setting, so one added to the type cannot be
    // forgotten here. The order of the keys matters as well: `fill` of the service assigns them
    // one after the other. The `!` on the location relies on the form being valid when this method
    // is called.
    const result: Required<CalendarSettings> = {
      selectedEmployees: this.selectedEmployees(),
      selectedResources: this.selectedResources(),
      slotDuration,
      viewBy,
      outsideWorkingHours,
      location: location!,
      initialView,
    };
    this.save(result);
  }

  /**
   * One label function serves both ends and the current value, so all three read alike.
   */
  private rangeOf(min: number, max: number, step: number, label: (value: number) => string): RangeOptions {
    return {
      min,
      max,
      step,
      minValueLabelEvent: label,
      maxValueLabelEvent: label,
      currentValueLabelEvent: label,
    };
  }
}

/**
 * `nonNullable` makes a reset return to the first value instead of null and keeps null out of the
 * type. `Validators.required` turns down null and empty texts but accepts 0, which the hours need.
 */
function required<Value>(value: Value): FormControl<Value> {
  return new FormControl(value, { nonNullable: true, validators: Validators.required });
}

/**
 * The array is new but the rows are shared: adding or removing a pick leaves the source alone,
 * while a change inside a row would show in both. Of the source only `data` is carried over.
 */
function copyOf<Row extends Employee | Resource>(picks: BaseCollection<Row>): BaseCollection<Row> {
  return Object.assign(new BaseCollection<Row>(), { data: [...picks.data] });
}

/**
 * Handles the rejection, so that a dismissed picker does not end as an unhandled promise.
 */
function ignoreDismissal(): void {
  // The picks stay as they were.
}
