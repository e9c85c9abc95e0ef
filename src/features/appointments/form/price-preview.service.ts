import { inject, Injectable, signal } from '@angular/core';
import { Subscription } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { refuse } from '../../../kit/dialogs/dialog-opener';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import { isCutOff, quietly } from '../../../json-api/guarding';
import type { AppointmentService } from '../../../records/appointments/appointment-service';

interface Calculation {
  data: {
    /** In the order sent. */
    services: Pick<AppointmentService['attributes'], 'price_type' | 'price' | 'start_at' | 'end_at'>[];
    total: number | string;
  };
  meta?: { employees_availability_errors?: string[] };
}

const notSaved = 'Nothing is saved yet. Press the button again to book this time all the same.';

/** What an appointment will cost and when its services end, as the server works it out. Only the newest answer counts. */
@Injectable()
export class PricePreview {
  /** Null while it is not known, because the last answer did not come. */
  readonly total = signal<number | null>(0);
  readonly isRunning = signal(false);
  /** Settles with the newest calculation, whatever became of it. */
  settled = Promise.resolve();

  private readonly logger = new Logger('AppointmentFormComponent');
  private readonly appointments = inject(AppointmentsService);
  private readonly toasts = inject(ToastService);
  private running = Subscription.EMPTY;
  /** Who has no time, as the newest answer says. */
  private warnings: readonly string[] = [];

  /** Writes the answer into `services`, the records that the appointment was filled with. */
  update(appointment: Appointment, services: readonly AppointmentService[]): void {
    this.calculate(appointment, services, []);
  }

  /** Asks once more before a save: somebody else may have got the time, or the price list has changed. */
  async confirm(appointment: Appointment, services: readonly AppointmentService[]): Promise<void> {
    const [total, known] = [this.total(), this.warnings];
    const calculate = () => this.calculate(appointment, services, known, total);
    if (total === null) calculate();
    else quietly(calculate);
    await this.settled;
    if (this.total() === null) throw new Error('The price of the appointment is not known');
    if (total !== null && total !== this.total()) {
      this.toasts.info('The price has changed meanwhile. Please check the appointment and save it.');
      return refuse();
    }
    if (this.warnings.every((text) => known.includes(text))) return;
    this.toasts.info(notSaved);
    return refuse();
  }

  /** For an appointment without services. */
  clear(): void {
    this.stop();
    this.total.set(0);
  }

  stop(): void {
    this.running.unsubscribe();
    this.isRunning.set(false);
  }

  /** Whoever has seen a total books at it, also where the server does not say it again. */
  private calculate(
    appointment: Appointment,
    services: readonly AppointmentService[],
    known: readonly string[],
    seen: number | null = null,
  ): void {
    this.running.unsubscribe();
    this.isRunning.set(true);
    const running = this.appointments.calculate<Calculation>(appointment).subscribe({
      next: ({ data, meta }) => {
        for (const [place, service] of services.entries()) {
          const { price_type, price, start_at, end_at } = data.services[place]!;
          Object.assign(service.attributes, { price_type, price, start_at, end_at });
        }
        this.total.set(Number(data.total));
        const warnings = meta?.employees_availability_errors ?? [];
        // What was said of another day or hour is not true of this one.
        const outdated = [notSaved, ...this.warnings.filter((text) => !warnings.includes(text))];
        for (const { id, message } of this.toasts.toasts()) if (outdated.includes(message)) this.toasts.remove(id);
        this.warnings = warnings;
        for (const text of this.warnings) if (!known.includes(text)) this.toasts.info(text);
        this.isRunning.set(false);
      },
      error: (err: unknown) => {
        this.logger.error('err', err);
        this.total.set(isCutOff(err) ? null : seen);
        this.isRunning.set(false);
      },
    });
    this.running = running;
    this.settled = new Promise((resolve) => running.add(resolve));
  }
}
