/*
 * Says for the tiles of the dashboard under which name they are asked for, with which filters, who
 * may see them and where a press leads. The answer lands in the inherited data signal, in the
 * shape given as the type argument, and the tile components read it from there. For upcoming
 * appointments and new clients, the days in getFilters() also set the date range of the page that
 * opens, so the list there fits the count.
 */
import type { Router } from '@angular/router';
import { addDays } from '../../../core/time/plain-time';
import type { JsonApiDocument } from '../../../json-api/document';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import type { SessionService } from '../../../session/session.service';
import { LayoutEnum } from '../../../styles/style.enums';
import { Widget } from './widget';

interface Count {
  count?: number;
}

/** The wallet as the server sends it. */
export interface WalletEntry {
  /**
   * A null is an answer without a wallet; before any answer getWallet() gives undefined instead.
   * The balance may be text, so it needs converting before it is compared.
   */
  data?: { id: string; attributes: { balance: number | string; deposits_count: number } } | null;
}

export class WalletBalanceWidget extends Widget<WalletEntry> {
  override readonly apiName = 'wallet_balance';

  getWallet(): WalletEntry['data'] {
    return this.data()?.data;
  }

  override hasPermissions(session: SessionService): boolean {
    return session.hasPermission(PermissionsEnum.walletRead);
  }

  override isVisible(): boolean {
    // Stays hidden until an answer shows a deposit: without a wallet the count is NaN, and NaN > 0
    // is false, just as 0 > 0 is.
    return Number(this.getWallet()?.attributes.deposits_count) > 0;
  }

  override clickAction(router: Router): void {
    void router.navigate(['/wallet']);
  }
}

export class BirthdaysCountWidget extends Widget<Count> {
  override readonly apiName = 'birthdays_count';

  override getFilters() {
    return { days: 0 };
  }

  override clickAction(router: Router, today: string): void {
    // Cuts off the year and its dash, five characters: '2026-10-16' leaves '10-16', so the year of
    // birth plays no part.
    void router.navigate(['/clients'], { queryParams: { birthdate: today.slice('YYYY-'.length) } });
  }
}

export class UpcomingAppointmentsCountWidget extends Widget<Count> {
  override readonly apiName = 'upcoming_appointments_count';

  override getFilters() {
    return { days: 7 };
  }

  override clickAction(router: Router, today: string): void {
    // With today at '2026-10-16', the seven days reach to '2026-10-23'.
    const queryParams = { date_from: today, date_to: addDays(today, this.getFilters().days) };
    void router.navigate(['/reports/appointments/list'], { queryParams });
  }
}

export class PaymentsTotalSumWidget extends Widget<{ sum?: number }> {
  override readonly apiName = 'payments_total_sum';

  override getFilters() {
    return { days: 0 };
  }
}

export class PaymentsByMethodListWidget extends Widget<{
  data?: { amount: number; payment_method: { name: string } | null }[];
}> {
  override readonly apiName = 'payments_by_method_list';

  override getFilters() {
    return { days: 7 };
  }

  override clickAction(router: Router): void {
    void router.navigate(['/reports/payments/list']);
  }
}

export class NewClientsCountWidget extends Widget<Count> {
  override readonly apiName = 'new_clients_count';

  override getFilters() {
    return { days: 7 };
  }

  override clickAction(router: Router, today: string): void {
    // The minus sign makes the span look back: '2026-10-16' as today gives a start of
    // '2026-10-09'.
    const queryParams = { date_from: addDays(today, -this.getFilters().days), date_to: today };
    void router.navigate(['/clients'], { queryParams });
  }
}

export class BusinessStorageWidget extends Widget<{ limit?: number; used?: number }> {
  override readonly apiName = 'business_storage';
}

export class UpcomingAppointmentsListWidget extends Widget<JsonApiDocument> {
  override readonly apiName = 'upcoming_appointments_list';

  constructor() {
    // Equal limits fix the width at two cells. The height starts at three and may go from one to
    // four, which makes isResizable() true; saved rows of 6 are brought back to 4 by
    // setGridItemState().
    super({ minItemCols: 2, maxItemCols: 2, minItemRows: 1, maxItemRows: 4 }, { cols: 2, rows: 3 });
  }

  override getFilters() {
    return { limit: 5 };
  }
}

export class SupportWidget extends Widget {
  override readonly apiName = 'support';

  /**
   * Kept because a press leads to another page on the desktop than on other layouts.
   */
  constructor(private readonly layout: LayoutEnum) {
    super();
  }

  override getFilters() {
    return null;
  }

  override clickAction(router: Router): void {
    if (this.layout === LayoutEnum.desktop) void router.navigate(['/tickets']);
    else void router.navigate(['/mobile-navigation'], { queryParams: { label: 'support center', key: 'support' } });
  }
}

/** In the order in which they are asked for and find their first places. */
export function createWidgets(layout: LayoutEnum): Widget[] {
  // Each call makes new objects with their own signals, so places and answers are not shared
  // between two sets. An apiName must occur only once in the list, since it is the key in the
  // answer and in the settings.
  return [
    new WalletBalanceWidget(),
    new BirthdaysCountWidget(),
    new UpcomingAppointmentsCountWidget(),
    new PaymentsTotalSumWidget(),
    new PaymentsByMethodListWidget(),
    new NewClientsCountWidget(),
    new BusinessStorageWidget(),
    new UpcomingAppointmentsListWidget(),
    new SupportWidget(layout),
  ];
}
