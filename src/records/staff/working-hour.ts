/*
 * Keeps shifts and blocked time in one record type, told apart by working_hour_type, and opens the
 * screens for both. Each opener hands DialogOpener a permission question, a phone screen that is
 * loaded on demand and, in some cases, a page or dialog for desktops. The questions share one
 * table of rules, chosen by action and by whether there is an id. Page changes made through goTo
 * log their failures instead of passing them on.
 */
import { inject, Injectable } from '@angular/core';
import { Router, type Params } from '@angular/router';
import type { Observable } from 'rxjs';
import { PermissionsEnum } from './permissions.enum';
import { Logger } from '../../core/log/logger';
import type { FilterService } from '../../kit/filters/filter.service';
import { EmployeeFilter, LocationFilter } from '../../kit/filters/record.filters';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener, sliding } from '../../kit/dialogs/dialog-opener';
import type { Employee } from './employee';
import { toOne } from '../../json-api/relationships';
import { isMobile } from '../../core/platform/is-mobile';
import { injectLaterSession } from '../../core/session/later-session';
import { ModalStyleEnum } from '../../styles/style.enums';
import { CurrentBusinessFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';
import { PermissionCheck, type PermissionRule } from './permission-check';
import { periodText } from './working-period';

/** A shift of a location or an employee, or time that is blocked in the calendar. */
export class WorkingHour extends BaseResource {
  /**
   * A new record is a shift until told otherwise: blocked time needs working_hour_type 'break' as
   * well as a null day.
   */
  override attributes = {
    /** 0 for Sunday; null for blocked time. */
    day: 0 as number | null,
    /** Clock digits of the business, marked as UTC. */
    start: '',
    end: '',
    color: '',
    note: '' as string | null,
    working_hour_type: 'work' as 'work' | 'break',
  };
  override relationships = {
    location: toOne<Location>(),
    employee: toOne<Employee>(),
    business: toOne<Business>(),
  };

  /** False for blocked time. */
  isWorkingType(): boolean {
    return this.attributes.working_hour_type === 'work';
  }

  /** "10 May 2024, 9h - 18:30 (9h:30m)" */
  convertStartEndDate(): string {
    return periodText(this.attributes.start, this.attributes.end);
  }
}

/**
 * 'list' and 'form' concern blocked time, 'form-working-hours' concerns shifts. Ask for 'list' and
 * 'form-working-hours' with a null id: their rules have `isNew: true`, and a rule that does not
 * match refuses nothing.
 */
export type WorkingHourAction = 'list' | 'form' | 'form-working-hours';

/**
 * Shared by editing blocked time and editing shifts. All three are needed, so somebody with the
 * update permission alone is refused.
 */
const changes = [
  PermissionsEnum.workingHoursUpdate,
  PermissionsEnum.workingHoursRead,
  PermissionsEnum.workingHoursBatchUpdate,
];

/**
 * No two rules share both isNew and action, so a question meets one refusal at most and their
 * order does not matter.
 */
const rules: PermissionRule<WorkingHourAction>[] = [
  {
    isNew: true,
    action: 'list',
    needs: [PermissionsEnum.workingHoursIndex],
    refusal: 'You`re not allowed to see the list of blocked time.',
  },
  {
    isNew: true,
    action: 'form',
    needs: [PermissionsEnum.workingHoursCreate],
    refusal: 'You`re not allowed to create a blocked time.',
  },
  { isNew: false, action: 'form', needs: changes, refusal: 'You`re not allowed to update a blocked time.' },
  {
    isNew: true,
    action: 'form-working-hours',
    needs: changes,
    refusal: 'You`re not allowed to update work schedule.',
  },
];

/** Their screens come with them: where the feature is loaded, a dialog opens at once. */
const desktopWorkingHours = () => import('../../features/working-hours/desktop/working-hours.module');
const phoneWorkingHours = () => import('../../features/working-hours/mobile/working-hours.module');

@Injectable({ providedIn: 'root' })
export class WorkingHoursService extends BaseService<WorkingHour> {
  private readonly logger = new Logger('WorkingHoursService/WorkingHour');
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);
  /**
   * A function, called when a business is needed; the filters get the function itself.
   */
  private readonly session = injectLaterSession();

  /**
   * The two ends describe one period, and convertStartEndDate needs both.
   */
  override readonly together = [['start', 'end']];

  constructor() {
    super('working-hours', WorkingHour);
  }

  setupBlockedTimeFilters(filterService: FilterService): void {
    filterService.init([new LocationFilter(), new EmployeeFilter(), new CurrentBusinessFilter(this.session)]);
  }

  /**
   * Shows the refusal as a toast too. The id has no default, so each caller has to say whether a
   * record exists.
   */
  isAllowedTo(id: string | null, action: WorkingHourAction): boolean {
    return this.permissions.isAllowed(rules, id, action);
  }

  /** The shifts of a location. Desktops have a page for it. */
  openLocationForm(from: string | null = null): Promise<unknown> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(null, 'form-working-hours'),
      // The page gets no inputs: `from` reaches the phone screen only. A failed navigation is not
      // caught here, unlike in goTo.
      desktopPage: () => this.router.navigate(['/working-hours/location-working-hours']),
      modules: [phoneWorkingHours],
      screen: () => phoneWorkingHours().then(({ LocationHoursFormComponent }) => LocationHoursFormComponent),
      inputs: { from },
      options: sliding,
    });
  }

  /** The same with a proposal for a new business. On desktops it is a dialog here, whose save asks for the rights. */
  openFirstLocationHours(): Promise<unknown> {
    const options = centred('lg', ModalStyleEnum.style2);
    return this.dialogs.open({
      // On desktops `!isMobile()` is true and the question ends there, without a lookup or a
      // toast. On phones it goes on to the rule for shifts, which needs all three permissions.
      isAllowed: () => !isMobile() || this.isAllowedTo(null, 'form-working-hours'),
      modules: [phoneWorkingHours],
      screen: () => phoneWorkingHours().then(({ LocationHoursFormComponent }) => LocationHoursFormComponent),
      inputs: { from: 'welcome' },
      options,
      onDesktop: {
        modules: [desktopWorkingHours],
        // A different component from the phone's, told through fromModal that it stands in a
        // dialog. Both variants share the same options.
        screen: () => desktopWorkingHours().then(({ LocationHoursComponent }) => LocationHoursComponent),
        inputs: { from: 'welcome', fromModal: true },
        options,
      },
    });
  }

  /** The shifts of the employees, or of one, in the month of the date. Desktops have a page for it. */
  openEmployeeForm(employee: Employee | null = null, date: string | null = null): Promise<unknown> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(null, 'form-working-hours'),
      // The router leaves out query parameters that are null or undefined, so without an employee
      // and a date the address is just '/working-hours'.
      desktopPage: () => this.goTo('/working-hours', { resourceId: employee?.id, date }),
      modules: [phoneWorkingHours],
      screen: () => phoneWorkingHours().then(({ EmployeeHoursFormComponent }) => EmployeeHoursFormComponent),
      inputs: { filteredResourceId: employee?.id, date },
      options: sliding,
    });
  }

  /** Blocks time. */
  openEmployeeBreaksForm(
    blockedTimeId: string | null = null,
    employee: Employee | null = null,
    location: Location | null = null,
  ): Promise<void> {
    return this.dialogs.open({
      // The id chooses the rule: null needs the create permission, an existing id needs the three
      // in `changes`.
      isAllowed: () => this.isAllowedTo(blockedTimeId, 'form'),
      modules: [phoneWorkingHours],
      screen: () => phoneWorkingHours().then(({ FormComponent }) => FormComponent),
      inputs: { blockedTimeId, employee, location },
      options: sliding,
    });
  }

  /** The blocked time of all employees. Desktops have a page for it. */
  openEmployeesBreaksList(): Promise<unknown> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(null, 'list'),
      desktopPage: () => this.goTo('/working-hours/blocked-time'),
      modules: [phoneWorkingHours],
      screen: () => phoneWorkingHours().then(({ BlockedTimeListComponent }) => BlockedTimeListComponent),
      options: sliding,
    });
  }

  /**
   * Takes no record to compare with, unlike the employees' version. It narrows the list to
   * employees' breaks in the current business and puts the highest id first, as the minus sign
   * means descending.
   */
  protected override newestLike(): Observable<{ data: readonly WorkingHour[] }> {
    return this.all({
      remotefilter: { type: 'break', for: 'employees', business_id: this.session().business()?.id },
      sort: ['-id'],
      include: ['location', 'employee'],
    });
  }

  /**
   * After a failure the promise resolves with undefined, so callers never see a rejection and
   * cannot tell from one that the page did not open.
   */
  private goTo(page: string, queryParams: Params = {}): Promise<unknown> {
    return this.router.navigate([page], { queryParams }).catch((err: unknown) => this.logger.error('err', err));
  }
}
