/*
 * Holds what the deposit and withdrawal screens share: the permission check, the service, the
 * icons and formats, and the making of their lists. A subclass passes one of the two queries to
 * `desktopList` or `phoneList`; both hand the new list to `start`, which loads it if allowed. Base
 * fields are set before those of a subclass, so a subclass can build its list in a field
 * initialiser.
 */
import { Directive, inject } from '@angular/core';
import { DateFormats } from '../../core/time/date-formats.enum';
import { followChanges } from '../../json-api/record-changes';
import type { ListQuery } from '../../json-api/request';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { DesktopList } from '../../kit/lists/desktop-list';
import { PhoneList } from '../../kit/lists/phone-list';
import {
  WalletTransactionsService,
  type PaymentGatewayEnum,
  type WalletTransaction,
} from '../../records/business/wallet-transaction';
import { PermissionsEnum } from '../../records/staff/permissions.enum';
import { SessionService } from '../../session/session.service';

export const deposits: ListQuery = { remotefilter: { transaction_type: 'deposit' } };
export const withdrawals: ListQuery = { remotefilter: { transaction_type: 'withdraw' }, include: ['payable'] };

/** What the lists of deposits and withdrawals have in common. Whoever may not read them makes no request. */
@Directive()
export abstract class TransactionsScreen {
  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  protected readonly isAllowed = inject(SessionService).hasPermission(PermissionsEnum.walletTransactionsIndex);
  protected readonly service = inject(WalletTransactionsService);

  /**
   * The value of a gateway doubles as the name of its icon, so a new gateway needs a member of
   * that name in `IconsEnum`.
   */
  protected iconOf({ attributes }: WalletTransaction): string {
    return IconsEnum[attributes.payment_gateway as PaymentGatewayEnum];
  }

  protected pay(transaction: WalletTransaction): void {
    this.service.openPaymentPage(transaction);
  }

  protected downloadInvoice(transaction: WalletTransaction): void {
    void this.service.downloadInvoice(transaction);
  }

  protected desktopList(wanted: ListQuery): DesktopList<WalletTransaction> {
    // The list gets a copy, so setting a key of its query leaves the shared constant alone.
    return this.start(new DesktopList({ ...wanted }, (query) => this.service.all(query)));
  }

  protected phoneList(wanted: ListQuery): PhoneList<WalletTransaction> {
    // Page 2 of the deposits asks for the deposit filter plus `page: { number: 2 }`.
    return this.start(new PhoneList((number) => this.service.all({ ...wanted, page: { number } })));
  }

  /** Loads it now and after each deposit and payment. */
  private start<List extends { load: () => void }>(list: List): List {
    // Without the permission the list is still returned, so the screen's field is never empty.
    if (this.isAllowed) {
      followChanges([this.service], () => list.load());
      list.load();
    }
    return list;
  }
}
