/*
 * Models a staff member and opens, changes, restores and deletes that record. The record class
 * derives its display texts from its own attributes and relationships, and turns to its data
 * service only to learn whether it is the owner. The service asks PermissionCheck before the
 * profile page or the form opens, and a refusal shows its toast there. Links to permissions,
 * locations and services are saved through a record that partOf makes from the id, not through the
 * employee that the screen holds.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { lastValueFrom, type Observable } from 'rxjs';
import { PermissionsEnum } from './permissions.enum';
import { ModalStyleEnum } from '../../styles/style.enums';
import type { FilterService } from '../../kit/filters/filter.service';
import { KeywordsFilter } from '../../kit/filters/keywords.filter';
import { LocationFilter } from '../../kit/filters/record.filters';
import { SortOrderEnum, type SortOption } from '../../kit/filters/sort-option';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { avatarThumbUrlOf, fullNameOf, phoneNumberOf, shortNameOf } from '../contact';
import type { Country } from '../country';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { JsonApiDocument } from '../../json-api/document';
import { joinLinks } from '../../json-api/saving/join-links';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';
import type { Media } from '../media';
import { type Permission, PermissionsService } from './permission';
import { PermissionCheck, type PermissionRule } from './permission-check';
import type { Service } from '../services/service';
import type { Setting } from '../setting';
import type { WorkingHour } from './working-hour';

export class Employee extends BaseResource {
  /**
   * The initial values also give each attribute its type, so a cast such as `'' as string | null`
   * is what lets the field hold null.
   */
  override attributes = {
    first_name: '',
    last_name: '' as string | null,
    /** What the person does: "Stylist". */
    title: '',
    active: true,
    /** Clients may book the person online. */
    online_booking: true,
    /** Without the country's prefix. */
    phone: '' as string | null,
    /** Null for somebody who does not use the application. */
    email: '' as string | null,
    order_index: 0,
    /** Has a column in the calendar. */
    in_appointments: true,
    deleted_at: '' as string | null,
    color: '',
    /** The account that the person signs in with. */
    user_id: '',
    reviews_avg_rating: 0,
    reviews_count: 0,
    /** Earned and not yet paid out. */
    commission_balance: '',
  };
  override relationships = {
    workingHours: toMany<WorkingHour>(),
    locations: toMany<Location>(),
    services: toMany<Service>(),
    phoneCountry: toOne<Country>(),
    avatar: toOne<Media>(),
    permissions: toMany<Permission>(),
    business: toOne<Business>(),
    settings: toMany<Setting>(),
  };

  /**
   * Only null means no access. A new Employee starts with '' and therefore answers true until its
   * email is set to null.
   */
  hasUserAccess(): boolean {
    return this.attributes.email !== null;
  }

  /** Whether there are permissions to choose: the owner always has all. */
  permissionAccess(): boolean {
    // The service is asked only if there is an email. The cast is needed because getService() is
    // not typed as the employees' service, and isOwner exists only there.
    return this.hasUserAccess() && !(this.getService() as unknown as EmployeesService).isOwner(this);
  }

  names(): string {
    return fullNameOf(this.attributes);
  }

  shortName(): string {
    return shortNameOf(this.attributes);
  }

  phoneNumber(): string {
    return phoneNumberOf(this.attributes.phone, this.relationships.phoneCountry);
  }

  getAvatarThumbUrl(): string | null {
    return avatarThumbUrlOf(this.relationships.avatar);
  }
}

const sorts: SortOption[] = [
  { field: 'active', order: SortOrderEnum.asc, label: 'Active (asc)' },
  { field: 'active', order: SortOrderEnum.desc, label: 'Active (desc)' },
];

/**
 * Has neither isNew nor action, so it applies whether or not an id is passed. This is why openView
 * can ask without one; a rule with `isNew: false` would be skipped there.
 */
const readRule: PermissionRule = {
  needs: [PermissionsEnum.employeesRead],
  refusal: 'You`re not allowed to read employee`s information',
};

/**
 * One rule applies per question, because isNew is compared with `!id`. With id '7', `!id` is false
 * and both read and update are needed; with null or '' the create rule counts.
 */
const formRules: PermissionRule[] = [
  { isNew: true, needs: [PermissionsEnum.employeesCreate], refusal: 'You`re not allowed to create an employee' },
  {
    isNew: false,
    needs: [PermissionsEnum.employeesRead, PermissionsEnum.employeesUpdate],
    refusal: 'You`re not allowed to edit employee`s information',
  },
];

/** Their screens come with them: where the feature is loaded, a dialog opens at once. */
const desktopEmployees = () => import('../../features/employees/desktop/employees.module');
const phoneEmployees = () => import('../../features/employees/mobile/employees.module');

@Injectable({ providedIn: 'root' })
export class EmployeesService extends BaseService<Employee> {
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);
  private readonly allPermissions = inject(PermissionsService);
  private readonly questions = inject(ConfirmedChange);
  /**
   * A function, called at each use, so the business is looked up at that moment and not when the
   * service is constructed.
   */
  private readonly session = injectLaterSession();

  /**
   * The phone attribute lacks the country's prefix, so the digits make a full number only together
   * with this country.
   */
  override readonly together = [['phone', 'phoneCountry']];

  constructor() {
    super('employees', Employee);
  }

  /**
   * CurrentBusinessFilter receives the session function itself, not a business read now.
   */
  setupFilters(filterService: FilterService): void {
    filterService.init(
      [
        new KeywordsFilter(),
        threeWayFilter(),
        threeWayFilter('Visible on calendar', 'in_appointments', 'Visible', 'Invisible'),
        threeWayFilter('Online booking', 'online_booking'),
        onlyDeletedFilter(),
        new CurrentBusinessFilter(this.session),
        new LocationFilter(),
      ],
      sorts,
    );
  }

  /**
   * Both ids are compared as text, so 7 and '7' match. Without a business the right side becomes
   * 'undefined', which no real user id equals.
   */
  isOwner({ attributes }: Employee): boolean {
    return String(attributes.user_id) === String(this.session().business(false)?.attributes.owner_id);
  }

  /**
   * Not a silent question: a refusal also shows a toast. Ask when the user acts, not while
   * deciding what to draw.
   */
  isAllowedTo(id: string | null = null): boolean {
    return this.permissions.isAllowed(formRules, id);
  }

  openView(employee: Employee): void {
    if (this.permissions.isAllowed([readRule])) void this.router.navigate(['/employees/view', employee.id]);
  }

  /**
   * Without an employee, `employee?.id` is undefined, isAllowedTo falls back to null, and the
   * create permission is needed. With an employee the same dialog needs read and update.
   */
  openForm(employee: Employee | null = null): Promise<void> {
    const options = centred('lg', ModalStyleEnum.style2);
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(employee?.id),
      modules: [phoneEmployees],
      // The loader is named in modules as well. A repeated import() of the same module gives the
      // one already loaded, so the second call downloads nothing.
      screen: () => phoneEmployees().then(({ FormComponent }) => FormComponent),
      inputs: { employee },
      options,
      onDesktop: {
        modules: [desktopEmployees],
        screen: () => desktopEmployees().then(({ FormComponent }) => FormComponent),
        inputs: { employee },
        options,
      },
    });
  }

  /** Grants everything. The list is read first: an employee never stands without permissions because of a failure. */
  async saveFullEmployeePermissions(employee: Employee): Promise<void> {
    // Asks for a single page large enough for the whole list, since the links below are built from
    // this one answer.
    const all = await lastValueFrom(
      this.allPermissions.all({
        page: { number: 1, size: 9_999_999 },
        ttl: 3600,
        store_cache_method: 'compact',
      }),
    );
    const part = this.partOf(employee.id);
    for (const permission of all.data) part.addRelationship(permission, 'permissions');
    await lastValueFrom(part.save());
    // Reached only once the save has succeeded, so a failed save leaves the employee's permissions
    // as they were. The relationship is replaced, not extended, and shares its array with the
    // answer above.
    employee.relationships.permissions = Object.assign(toMany<Permission>(), { data: all.data, built: true });
    this.toasts.success("You've added full permissions to this employee.");
  }

  /** Saves what a user has linked and unlinked since `before`. What colleagues have changed meanwhile stays. */
  async changeLinks(
    employeeId: string,
    name: 'locations' | 'permissions' | 'services',
    before: readonly { id: string }[],
    chosen: readonly BaseResource[],
  ): Promise<void> {
    const part = this.partOf(employeeId);
    for (const record of chosen) part.addRelationship(record, name);
    // Puts the earlier links in the form of a JSON:API document. The relationship's name doubles
    // as the type: id '3' under 'services' becomes `{ id: '3', type: 'services' }`. A new name
    // fits here only if its records have that same type.
    const links = { relationships: { [name]: { data: before.map(({ id }) => ({ id, type: name })) } } };
    // Must finish before the save, as its answer decides which record is sent: the one with links,
    // or a bare one.
    const isChanged = await joinLinks(part, links, [name], this);
    // The server says whether this is allowed, also where nothing has changed.
    await lastValueFrom((isChanged ? part : this.partOf(employeeId)).save());
  }

  /** Sent when somebody listens. */
  sendResetPasswordEmail(employeeId: string): Observable<unknown> {
    // Escaping keeps the id one segment of the path: 'a/b' is sent as 'a%2Fb'.
    return this.http.post<unknown>(`v1/employees/${encodeURIComponent(employeeId)}/send-reset-password`, {});
  }

  restoreEmployee(employee: Employee): Promise<JsonApiDocument> {
    return this.questions.restore(employee, 'employee');
  }

  deleteEmployee(employee: Employee): Promise<void> {
    return this.questions.delete(employee, 'employee');
  }

  /**
   * Searches by the full name that the record shows, within the current business, and has the
   * linked locations, country and services sent along.
   */
  protected override newestLike(employee: Employee): Observable<{ data: readonly Employee[] }> {
    const filters = { keywords: employee.names(), business_id: this.session().business()?.id };
    return this.all({ remotefilter: filters, include: ['locations', 'phoneCountry', 'services'] });
  }
}
