/*
 * Builds the menu behind a column head: an action sheet on the mobile layout, a dropdown
 * elsewhere. `open` makes the rows for one employee or resource and one day and hands them to the
 * matching menu service. Both menus share the same four view switches, and employees also get rows
 * for blocked time and the work schedule. A chosen switch writes the day, the address and the
 * calendar settings first and reloads the calendar last, so that the reload finds the new values.
 */
import { ActionSheetResourceAvatarComponent } from '../../record-kit/user-box/action-sheet-resource-avatar.component';
import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { LayoutEnum } from '../../styles/style.enums';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { Translator } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { SessionService } from '../../session/session.service';
import { BaseCollection } from '../../json-api/base-collection';
import type { Employee } from '../../records/staff/employee';
import type { Resource } from '../../records/services/resource';
import { WorkingHoursService } from '../../records/staff/working-hour';
import type { ActionSheetEntry } from '../../kit/menus/action-sheet/action-sheet';
import { ActionSheetService } from '../../kit/menus/action-sheet/action-sheet.service';
import type { DropdownMenuEntry } from '../../kit/menus/dropdown-menu/dropdown-menu-entry';
import { DropdownMenuService } from '../../kit/menus/dropdown-menu/dropdown-menu.service';
import { CalendarAddress } from './calendar-address';
import { isEmployee } from './calendar-entries';
import { CalendarReload } from './calendar-reload';
import { CalendarState } from './calendar-state';
import { NextBooking } from './next-booking';
import { CalendarSettingsService } from './shared/calendar-settings.service';
import { CalendarViewEnum } from './shared/calendar-view.enum';

/**
 * Common shape from which both menus are made: sheet rows gain `type: 'item'`, dropdown rows lose
 * the icon. Hidden entries stay in the list with `isVisible` false; nothing here filters them out.
 */
interface Entry {
  title: string;
  icon: IconsEnum;
  isVisible: boolean;
  action: () => void;
}

/** What the head of a column offers: to see it alone or all of them, and the schedule of the person. */
@Injectable()
export class ColumnMenu {
  private readonly logger = new Logger('CalendarComponent');
  private readonly router = inject(Router);
  private readonly translator = inject(Translator);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(ActionSheetService);
  private readonly menus = inject(DropdownMenuService);
  private readonly workingHours = inject(WorkingHoursService);
  private readonly settings = inject(CalendarSettingsService);
  private readonly state = inject(CalendarState);
  private readonly address = inject(CalendarAddress);
  private readonly loader = inject(CalendarReload);
  private readonly nextBooking = inject(NextBooking);
  /**
   * Read once at creation, so an instance keeps to one kind of menu for its whole life.
   */
  private readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;

  /** The head whose menu is open. */
  readonly openHead = signal<HTMLElement | null>(null);

  constructor() {
    // `inject` and `takeUntilDestroyed()` without an argument both need an injection context, so
    // the subscription has to be set up in the constructor.
    inject(EventQueueService)
      .on(AppEventsEnum.dropdownDestroy)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.openHead.set(null));
  }

  /** What is chosen happens on the day above which the head stands. */
  async open(record: Employee | Resource, day: string, head: HTMLElement, click: MouseEvent): Promise<void> {
    if (this.isMobile) {
      await this.sheets.create(this.setUpMobileResourceActionSheetFilter(record, day));
      this.sheets.open();
    } else {
      await this.menus.create(this.setUpDesktopResourceDropdownFilter(record, day), null, head, click);
      this.menus.open();
      // Set after the awaited `create`: a destroy event that comes in during the wait clears the
      // former head and cannot wipe this one. On mobile the signal stays null.
      this.openHead.set(head);
    }
  }

  private setUpMobileResourceActionSheetFilter(record: Employee | Resource, day: string): ActionSheetEntry[] {
    const schedule = isEmployee(record)
      ? [
          this.blockTime(record, day),
          this.entry('Edit work schedule', IconsEnum.staff, () =>
            this.log(this.workingHours.openEmployeeForm(record, day)),
          ),
        ]
      : [];
    const rows = [...this.switches(record, day), ...schedule].map((entry) => ({ type: 'item' as const, ...entry }));
    return [{ type: 'avatar', resource: record, component: ActionSheetResourceAvatarComponent }, ...rows];
  }

  private setUpDesktopResourceDropdownFilter(record: Employee | Resource, day: string): DropdownMenuEntry[] {
    const title = this.translator.translate(":name 's schedule", { name: nameOf(record) });
    // Editing leads to the `/working-hours` page here, with record and day in the query, where the
    // sheet opens a form. For a resource the list is empty, which hides the second group through
    // its `isVisible`.
    const schedule = isEmployee(record)
      ? [
          this.blockTime(record, day),
          this.entry('Edit work schedule', IconsEnum.staff, () => {
            void this.router.navigate(['/working-hours'], { queryParams: { resourceId: record.id, date: day } });
          }),
        ]
      : [];
    return [
      {
        title: this.translator.translate('Quick jump'),
        isVisible: true,
        children: withoutIcons(this.switches(record, day)),
      },
      { title, isVisible: schedule.length > 0, children: withoutIcons(schedule) },
    ];
  }

  /** Each leads somewhere else than the calendar is already. */
  private switches(record: Employee | Resource, day: string): Entry[] {
    const { resourceTimeGridDay: dayView, resourceTimeGridWeek: weekView } = CalendarViewEnum;
    // An entry is hidden when it would lead to the present state, that is, the same view and the
    // same choice. In the day view with this record found, the first entry has `view === target`
    // and `isChosen === true`, so it is hidden and the other three are visible. In the week view
    // with the record not found, just the last one is hidden.
    const isChosen = !!this.settings.resources.find(record.id);
    const view = this.settings.initialView;
    const name = nameOf(record);
    const text = (key: string) => this.translator.translate(key);
    const to = (
      title: string,
      icon: IconsEnum,
      target: CalendarViewEnum,
      column: Employee | Resource | null,
    ): Entry => ({
      title,
      icon,
      isVisible: view !== target || isChosen !== !!column,
      action: () => void this.fillResourceFilterDataToSettingsService(column, target, day),
    });
    return [
      to(`${text('Day view')} - ${name}`, IconsEnum.today, dayView, record),
      to(`${text('Week view')} - ${name}`, IconsEnum.calendar_plus, weekView, record),
      to(text('Switch to day view - all team'), IconsEnum.calendar, dayView, null),
      to(text('Switch to week view - all team'), IconsEnum.calendar_fill, weekView, null),
    ];
  }

  private blockTime(employee: Employee, day: string): Entry {
    // Wrapped in a function so that the session's location is read when the form opens, not when
    // the menu is built.
    const open = () => this.workingHours.openEmployeeBreaksForm(null, employee, this.session.location());
    return this.entry('Add blocked time', IconsEnum.time, () => this.log(this.nextBooking.openOn(day, open)));
  }

  /** The calendar hears of what a dialog has changed. */
  private log(dialog: Promise<unknown>): void {
    // A rejected dialog promise counts as dismissed and ends in the debug log. Without this
    // `catch` it would surface as an unhandled rejection.
    dialog.catch((reason: unknown) => this.logger.debug('dismissed', reason));
  }

  private entry(key: string, icon: IconsEnum, action: () => void): Entry {
    return { title: this.translator.translate(key), icon, isVisible: true, action };
  }

  /** Shows one column alone, or all of them. */
  private async fillResourceFilterDataToSettingsService(
    record: Employee | Resource | null,
    initialView: CalendarViewEnum,
    day: string,
  ): Promise<void> {
    // An unchanged day leaves the signal and the date in the address alone, while the employees in
    // the address are forgotten on every switch.
    if (day !== this.state.date()) {
      this.state.date.set(day);
      this.address.forgetDate();
    }
    this.address.forgetEmployees();
    if (!record) {
      // Two empty collections stand for the whole team: with no picks, `EventLoader` leaves out
      // the employee filter for a receptionist who may see everybody. A single employee becomes a
      // collection of one, and so a filter with that id.
      const [selectedResources, selectedEmployees] = [collect<Resource>(), collect<Employee>()];
      this.settings.fill({ initialView, selectedResources, selectedEmployees });
    } else if (isEmployee(record)) this.settings.fill({ initialView, selectedEmployees: collect(record) });
    else this.settings.fill({ initialView, selectedResources: collect(record) });
    await this.loader.reload();
  }
}

/**
 * `Object.assign` keeps the methods of the collection and sets its `data`. Without arguments
 * `data` is an empty array, not undefined.
 */
function collect<Row extends Employee | Resource>(...records: Row[]): BaseCollection<Row> {
  return Object.assign(new BaseCollection<Row>(), { data: records });
}

function nameOf(record: Employee | Resource): string {
  return isEmployee(record) ? record.attributes.first_name : record.attributes.name;
}

function withoutIcons(entries: Entry[]): DropdownMenuEntry[] {
  return entries.map(({ title, isVisible, action }) => ({ title, isVisible, action }));
}
