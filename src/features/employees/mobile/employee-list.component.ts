/*
 * Shows the employees as a phone list loaded by page number, with a sheet of actions for each
 * employee and a dialog for a new one. `PhoneList` asks for a page, and the callback joins its
 * number to the fixed fields and the current filters. Changed filters and changed records both end
 * in `reload`. The actions go through the methods of `EmployeesList` or straight to the services.
 */
import { ChangeDetectionStrategy, Component, EnvironmentInjector, inject } from '@angular/core';
import { Translator } from '../../../core/texts/translator';
import type { ListQuery } from '../../../json-api/request';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { PhoneList } from '../../../kit/lists/phone-list';
import type { ActionSheetRow } from '../../../kit/menus/action-sheet/action-sheet';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import type { Employee } from '../../../records/staff/employee';
import { WorkingHoursService } from '../../../records/staff/working-hour';
import { ColorEnum } from '../../../styles/style.enums';
import { EmployeesList } from '../employees-list';
import { FormComponent } from './form.component';

/**
 * The action sheet depends on two of these fields: `email` decides whether permissions are
 * offered, and `deleted_at` whether to restore or to delete.
 */
const wanted: ListQuery = {
  fields: {
    employees: [
      ...['first_name', 'last_name', 'title', 'phone', 'email', 'order_index', 'active', 'avatar', 'phoneCountry'],
      ...['deleted_at', 'online_booking', 'user_id'],
    ],
  },
  include: ['avatar', 'phoneCountry'],
};

/** Everybody who works for the business, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './employee-list.component.html',
  styleUrl: './employee-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeListComponent extends EmployeesList {
  /**
   * Filters and sorting are read anew for each page. Going on to page 2 after a change would mix
   * rows of two different queries, so `applyFilters` starts over instead.
   */
  protected readonly table = new PhoneList<Employee>((number) =>
    this.employees.all({
      ...wanted,
      page: { number },
      remotefilter: this.filters.getRemoteFilters(),
      sort: [this.filters.getSort()],
    }),
  );
  private readonly workingHours = inject(WorkingHoursService);
  private readonly dialogs = inject(DialogOpener);
  private readonly sheets = inject(ActionSheetService);
  private readonly translator = inject(Translator);
  /**
   * Passed to the dialog, so that it is created with the providers of the environment this list
   * lives in.
   */
  private readonly injector = inject(EnvironmentInjector);

  constructor() {
    super();
    // Has to follow `super()`, because `table` is created only then.
    this.reload();
  }

  /** From the first page: the rows further down may have moved. */
  override reload(): void {
    this.table.load();
  }

  override applyFilters(): void {
    this.reload();
  }

  /** Whether the user may, the server says at the save. */
  protected addEmployee(): void {
    // Nothing is left to do here for either result: the base class reloads the list when employee
    // records change, and a rejection is dropped.
    this.dialogs.openDialog(FormComponent, {}, sliding, this.injector).catch(() => undefined);
  }

  protected async openMore(employee: Employee): Promise<void> {
    const isDeleted = !!employee.attributes.deleted_at;
    // `row` is spread last, so its values win over the defaults: with `{ isVisible: false }` the
    // row is hidden, and without it the row is shown.
    const option = (title: string, action: () => void, row: Partial<ActionSheetRow> = {}): ActionSheetRow => ({
      type: 'item',
      title: this.translator.translate(title),
      isVisible: true,
      action,
      ...row,
    });
    // Awaited, so that the rows are in place before the sheet gets its title and opens. Somebody
    // without an email has no permissions row, and somebody deleted gets "Restore" in place of
    // "Delete".
    await this.sheets.create([
      option('View employee', () => this.openEmployeeView(employee)),
      option('Edit employee', () => this.edit(employee)),
      option('Edit Permissions', () => this.openPermissions(employee), { isVisible: !!employee.attributes.email }),
      option('Work Schedule', () => void this.workingHours.openEmployeeForm(employee)),
      isDeleted
        ? option('Restore', () => void this.employees.restoreEmployee(employee), { color: ColorEnum.success })
        : option('Delete', () => void this.employees.deleteEmployee(employee), { color: ColorEnum.danger }),
    ]);
    this.sheets.setTitle(this.translator.translate('Choose option'));
    this.sheets.open();
  }
}
