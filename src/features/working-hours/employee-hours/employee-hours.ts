/*
 * Holds the state of the month schedule and decides when it may change; subclasses supply
 * showOnly() for the way an employee is picked. Month, location, employeeId and employees are the
 * sources, from which resources and days are derived. load() fetches the employees and
 * showShifts() turns them into the plan that the user edits. Changing month, location or employee
 * first asks mayDropChanges(), since each of them replaces the plan.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { map } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import { Translator } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { Location } from '../../../records/business/location';
import type { Employee } from '../../../records/staff/employee';
import { SessionService } from '../../../session/session.service';
import { ChoiceMenu } from '../../../kit/menus/choice-menu';
import { ScheduleMonth, type ShiftPeriod } from '../schedule';
import { isEmpty, planOf, sortPeriods, type SchedulePlan } from '../schedule-plan';
import { ScheduleEditor, type ScheduleStore } from '../schedule-editor';
import { shiftsOf } from '../shift-sources';
import { WorkScheduleService } from '../work-schedule.service';
import { MonthShiftsService } from './month-shifts.service';

/** The shifts of one month at one location, of all employees or of one. */
@Directive()
export abstract class EmployeeHours extends ScheduleEditor<Employee> {
  readonly month = signal(new ScheduleMonth(inject(DateTimeService).businessTime().format(DateFormats.date_system)));
  readonly location = signal(inject(SessionService).location());
  /** The only one shown; null for all. */
  readonly employeeId = signal<string | null>(null);
  /**
   * Everybody loaded for the month and location, whichever employee is picked. The filter is
   * applied in resources.
   */
  readonly employees = signal<readonly Employee[]>([]);
  /**
   * Becomes empty when the picked employee is not among those loaded, which is the case that
   * nobody reports once loading has ended without failure.
   */
  override readonly resources = computed(() => {
    const id = this.employeeId();
    return id ? this.employees().filter((employee) => employee.id === id) : this.employees();
  });
  override readonly days = computed(() => this.month().days());

  /**
   * The location control starts with the value of the signal, so the location field has to be
   * initialised before the form.
   */
  readonly form = new FormGroup({
    location: new FormControl<Location | null>(this.location()),
    employee: new FormControl<string | null>(null),
  });
  /** Stands in place of the grid. */
  protected readonly nobody = computed(() =>
    this.employeeId() && !this.loading() && !this.hasFailed() && !this.resources().length
      ? "This employee doesn't work in this location."
      : null,
  );

  /** Whoever doesn't work at this location is no option. */
  protected readonly employeeName = computed(() =>
    this.business()
      ?.relationships.employees.data.find(({ id }) => id === this.employeeId())
      ?.names(),
  );
  protected readonly optionLabel = (_index: number, employee: Employee): string => employee.names();
  protected readonly optionValue = (_index: number, employee: Employee): string => employee.id;
  /**
   * The computed employeeName above may refer to this later field because it is evaluated only
   * when read.
   */
  private readonly business = inject(CurrentSession).business;
  protected readonly translator = inject(Translator);
  protected readonly shifts = inject(MonthShiftsService);
  private readonly menu = inject(ChoiceMenu);
  private readonly schedules = inject(WorkScheduleService);

  constructor() {
    super();
    const { location, employee } = this.form.controls;
    // Both handlers also hear values set by code, unless these are set with emitEvent false.
    location.valueChanges.pipe(takeUntilDestroyed()).subscribe((chosen) => void this.changeLocation(chosen));
    employee.valueChanges.pipe(takeUntilDestroyed()).subscribe((id) => void this.filterForEmployee(id));
  }

  override load(): void {
    const location = this.location();
    if (!location) return;
    // Emptied first, so the people of the former month or location do not stay while the new ones
    // load.
    this.employees.set([]);
    this.follow(this.shifts.load(this.month(), location.id), (employees) => {
      // The order matters: showShifts() reads resources, which is derived from employees.
      this.employees.set(employees);
      this.showShifts();
    });
  }

  /** "2024-05" */
  async changeMonth(name: string): Promise<void> {
    const label = 'Are you sure you want to change the date? By doing it all you will remove the unsaved changes.';
    if (!(await this.mayDropChanges('Change date', label))) return;
    // Any day names its month, so the first is added: "2024-05" becomes "2024-05-01".
    this.month.set(new ScheduleMonth(`${name}-01`));
    this.load();
  }

  async filterForEmployee(id: string | null): Promise<void> {
    // Picking the employee already shown must neither ask nor load again.
    if (id === this.employeeId()) return;
    if (await this.mayDropChanges('Are you sure?', 'There are not saved changes.')) {
      // The page goes to another address for it, and would ask once more.
      this.workingHoursChanges.set(false);
      this.showOnly(id);
    } else {
      // The user keeps his changes, so the select goes back to the employee still shown, without
      // starting this method again.
      this.form.controls.employee.setValue(this.employeeId(), { emitEvent: false });
    }
  }

  protected openEmployeeMenu(employee: Employee, click: MouseEvent): void {
    // The menu holds a single choice, the opposite of the present view: back to everybody, or on
    // to this employee alone.
    const choice = this.employeeId()
      ? {
          title: this.translator.translate('See whole working schedule'),
          action: () => void this.filterForEmployee(null),
        }
      : {
          title: this.translator.translate('Working schedule for {name}', { name: employee.names() }),
          action: () => void this.filterForEmployee(employee.id),
        };
    void this.menu.open([choice], 'Choose option', click);
  }

  /** Shows one employee, or all of them. */
  protected abstract showOnly(id: string | null): void;

  /** What was loaded, without the user's marks. */
  protected showShifts(offered: readonly ShiftPeriod[] = []): void {
    // Only the resources shown get a row in the plan, so this has to run again whenever the filter
    // changes.
    const workers = this.resources().map((employee) => shiftsOf(employee, this.month()));
    this.show(sortPeriods(planOf(workers, offered)));
  }

  /** Takes over copied shifts, which nobody has saved yet. */
  replacePlan(plan: SchedulePlan): void {
    this.plan.set(plan);
    // An empty plan leaves the mark as it was; a caller for whom emptiness is a change sets it
    // himself.
    if (!isEmpty(plan.schedule)) this.workingHoursChanges.set(true);
  }

  protected override getStore(): ScheduleStore {
    // Month and location are fixed here, so reading and saving concern the same schedule even if
    // the signals change in between. A location must be set. The read covers all employees of the
    // location, also while only one is shown.
    const [month, { id }] = [this.month(), this.location()!];
    return {
      read: () =>
        this.shifts.load(month, id).pipe(map((employees) => employees.map((employee) => shiftsOf(employee, month)))),
      save: (changed) => this.schedules.saveShifts(month, id, changed),
    };
  }

  private async changeLocation(location: Location | null): Promise<void> {
    // The select sets the same location again when its list arrives.
    if (!location || location.id === this.location()?.id) return;
    const label = 'Are you sure you want to change the location? By doing it all you will remove the unsaved changes.';
    if (await this.mayDropChanges('Change location', label)) {
      // The employee filter is kept. If that employee does not work at the new location, the grid
      // gives way to the message of nobody.
      this.location.set(location);
      this.load();
    } else {
      // Puts the select back to the location still in force, silently, as nothing has changed.
      this.form.controls.location.setValue(this.location(), { emitEvent: false });
    }
  }
}
