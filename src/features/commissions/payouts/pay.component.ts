/*
 * Lists employees with their commission balances and leads on to paying one off or to the payouts
 * already made. Phones and desktops have separate list objects, but both get their first query
 * from the same place, limited to the current business. Changes to payouts or payments load the
 * list again, because either can alter a balance. On phones the actions of an employee are offered
 * in an action sheet.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { CurrentSession } from '../../../core/session/current-session';
import { isMobile } from '../../../core/platform/is-mobile';
import { Translator } from '../../../core/texts/translator';
import { ToastService } from '../../../core/toast/toast.service';
import { followChanges } from '../../../json-api/record-changes';
import type { ListQuery } from '../../../json-api/request';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { PhoneList } from '../../../kit/lists/phone-list';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { CommissionPaymentsService } from '../../../records/commissions/commission-payment';
import { PaymentsService } from '../../../records/sales/payment';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { SessionService } from '../../../session/session.service';

/** What the employees have earned, to pay it out. */
@Component({
  selector: 'app-pay',
  standalone: false,
  templateUrl: './pay.component.html',
  styleUrl: './pay.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayComponent {
  protected readonly icons = IconsEnum;
  protected readonly isMobile = isMobile();
  protected readonly pageTitle = 'Payouts of commissions';

  private readonly employees = inject(EmployeesService);
  private readonly payouts = inject(CommissionPaymentsService);
  private readonly business = inject(CurrentSession).business;
  private readonly session = inject(SessionService);
  private readonly router = inject(Router);
  private readonly toasts = inject(ToastService);
  private readonly sheets = inject(ActionSheetService);
  private readonly translator = inject(Translator);
  /**
   * The query is built anew for each page asked for, so it takes the business of that moment.
   */
  protected readonly phone = new PhoneList<Employee>((page) => this.employees.all(this.getQuery(page)));
  /**
   * Here the first query is built at once, while the fields are being set up, so the business has
   * to be injected further up.
   */
  protected readonly table = new DesktopList<Employee>(this.getQuery(1), (query) => this.employees.all(query));

  constructor() {
    inject(TopMenuService).setTitle(this.pageTitle);
    // Whoever corrects the payment of a payout changes the balance too.
    followChanges([this.payouts, inject(PaymentsService)], () => this.loadData());
    this.loadData();
  }

  protected openForm(employee: Employee): void {
    void this.payouts.openForm(employee);
  }

  protected openEmployeePayments({ id }: Employee): void {
    // The list of one employee is opened only with the permission; without it the user gets a
    // message and stays here.
    if (this.session.hasPermission(PermissionsEnum.commissionPaymentsIndex)) this.openPaid(id);
    else this.toasts.error('You`re not allowed to see paid commissions list.');
  }

  protected openPaid(employee_id?: string): void {
    // Without an id the router leaves the parameter out, and the address names no employee.
    void this.router.navigate(['/reports/commissions/paid'], { queryParams: { employee_id } });
  }

  protected async openMobileActionSheet(employee: Employee): Promise<void> {
    // The spread turns missing values into an empty object, so the translator gets an object
    // either way.
    const translate = (key: string, values?: object) => this.translator.translate(key, { ...values });
    // The title is set and the sheet opened only after the items have been created.
    await this.sheets.create([
      {
        type: 'item',
        title: translate('Pay off'),
        icon: IconsEnum.payments,
        isVisible: true,
        action: () => this.openForm(employee),
      },
      {
        type: 'item',
        title: translate('Paid commission of {employee_names}', { employee_names: employee.names() }),
        icon: IconsEnum.taxes,
        isVisible: true,
        action: () => this.openEmployeePayments(employee),
      },
    ]);
    this.sheets.setTitle(translate('What`s your action?'));
    this.sheets.open();
  }

  private loadData(): void {
    if (this.isMobile) return this.phone.load();
    const query = this.table.query();
    // Keeps the filters and other settings of the current query but goes back to the start:
    // somebody on page 3 sees page 1 after a payout.
    this.table.load({ ...query, page: { ...query.page, number: 1 } });
  }

  private getQuery(number: number): ListQuery {
    // Only the names and the balance are asked for. A column that shows more needs its field added
    // here.
    return {
      fields: { employees: ['first_name', 'last_name', 'commission_balance'] },
      page: { number },
      remotefilter: { business_id: this.business()?.id },
    };
  }
}
