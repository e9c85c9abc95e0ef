/*
 * Offers ready-made actions, each a title, an icon and a function that opens the form of a record
 * service. They are built once with the service, and the forms open only when an action's open is
 * called.
 */
import { inject, Injectable } from '@angular/core';
import { AppointmentsService } from '../records/appointments/appointment';
import { ClientsService } from '../records/clients/client';
import { PaymentsService } from '../records/sales/payment';
import { SalesService } from '../records/sales/sale';
import { WorkingHoursService } from '../records/staff/working-hour';
import { IconsEnum } from '../kit/basics/icon/icons.enum';
import { Logger } from '../core/log/logger';

/**
 * Holds all that a button or menu entry needs, so whoever shows it need not know the record
 * services.
 */
export interface QuickCreateAction {
  /** A translation key. */
  title: string;
  icon: IconsEnum;
  /**
   * Returns nothing to wait for: a rejected opener ends in the log, not at the caller.
   */
  open: () => void;
}

/** What can be added from every page. Each opener checks the user's rights and says itself when it refuses. */
@Injectable({ providedIn: 'root' })
export class QuickCreateService {
  private readonly logger = new Logger('QuickCreateService');
  private readonly appointments = inject(AppointmentsService);
  private readonly clients = inject(ClientsService);
  private readonly sales = inject(SalesService);
  private readonly payments = inject(PaymentsService);
  private readonly workingHours = inject(WorkingHoursService);

  /**
   * The arrow function keeps `this` and delays the call until the action is used.
   */
  readonly appointment = this.action('New Appointment', IconsEnum.calendar, () =>
    this.appointments.openAppointmentsTypeForm(),
  );
  readonly client = this.action('New Client', IconsEnum.user, () => this.clients.openClientsForm());
  readonly sale = this.action('New Sale', IconsEnum.sale, () => this.sales.openSaleForm());
  readonly expense = this.action('New Expense', IconsEnum.bill, () => this.payments.openExpensePaymentForm());
  readonly blockedTime = this.action('New Blocked Time', IconsEnum.clock, () =>
    this.workingHours.openEmployeeBreaksForm(),
  );

  private action(title: string, icon: IconsEnum, open: () => Promise<unknown>): QuickCreateAction {
    // A rejection counts as a form that was closed or refused, hence the debug level; without the
    // catch it would surface as an unhandled rejection.
    return { title, icon, open: () => void open().catch((err: unknown) => this.logger.debug('closed', err)) };
  }
}
