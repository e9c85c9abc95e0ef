/*
 * Holds the sale that is being edited, with location, client and items in a form group and tips
 * and payments in signals. A change replaces one of these, then a draft of the whole sale goes to
 * SaleCalculation, which writes the prices into the same records. Because those records change
 * inside, version is raised to make screens read them again. A stored sale takes the other way:
 * its lists and totals are shown as they are, without a request.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { CurrentSession } from '../../../core/session/current-session';
import { followed } from '../../../kit/forms/followed';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { SessionService } from '../../../session/session.service';
import type { Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { Location } from '../../../records/business/location';
import type { Client } from '../../../records/clients/client';
import type { Payment } from '../../../records/sales/payment';
import type { Sale } from '../../../records/sales/sale';
import { SalesItemsService, type SalesItem } from '../../../records/sales/sale-item';
import type { SalesTip } from '../../../records/sales/sale-tip';
import type { Employee } from '../../../records/staff/employee';
import { SaleCalculation } from './sale-calculation.service';
import { generateSaleItem, withoutEmptyPrice, type SaleDraft, type SaleLists } from './sale-draft';
import { listsOf } from './sale-lists';
import { generateTotals } from './sale-totals';

const required = Validators.required.bind(Validators);

/** The sale in the form. Whatever changes in it is priced anew. */
@Injectable()
export class OpenSale {
  private readonly session = inject(CurrentSession);
  /**
   * The location starts with that of the session. On the array, required refuses an empty list, so
   * a sale without items is invalid.
   */
  readonly form = new FormGroup({
    location: new FormControl<Location | null>(inject(SessionService).location(), required),
    client: new FormControl<Client | null>(null, required),
    items: new FormArray<PickedRow<SalesItem>>([], required),
  });
  readonly salesItems = computed(() => recordsIn(followed(this.form.controls.items)));
  readonly salesTips = signal<readonly SalesTip[]>([]);
  readonly salePayments = signal<readonly Payment[]>([]);
  /** Another one after each change inside the records: screens then read them again. */
  readonly version = signal(0);
  /** Whose visit it checks out. */
  appointmentClient: AppointmentClient | null = null;

  private readonly calculation = inject(SaleCalculation);
  private readonly saleItems = inject(SalesItemsService);
  /**
   * The latest run only; a newer one replaces it while the older may still be waiting for its
   * answer.
   */
  private pricing?: Promise<void>;

  lists(): SaleLists {
    return { items: this.salesItems(), tips: this.salesTips(), payments: this.salePayments() };
  }

  draft(): SaleDraft {
    // getRawValue() also reads disabled controls, so a locked client or location is still part of
    // the draft.
    const { location, client } = this.form.getRawValue();
    const { appointmentClient } = this;
    return { location, client, appointmentClient, business: this.session.business(), ...this.lists() };
  }

  async calculateSale(): Promise<void> {
    // Raised once for the change that led here and again after the answer, which may have altered
    // names and prices inside the same records.
    this.version.update((version) => version + 1);
    // No request is sent for an empty sale. clear() also makes an answer that is still on its way
    // count as outdated.
    if (!this.salesItems().length) return this.calculation.clear();
    this.pricing = this.calculation.run(this.draft());
    await this.pricing;
    this.version.update((version) => version + 1);
  }

  /** Waits for amounts that hold. After a failure they are asked for again; false when there are none. */
  async hasTotals(): Promise<boolean> {
    // A loop, because another change can start a newer run during the wait. The flag then stays
    // true after the older run settles, and the next round awaits the newer promise.
    while (this.calculation.isCalculateOnn()) await this.pricing;
    if (!this.calculation.totals()) await this.calculateSale();
    return !!this.calculation.totals();
  }

  changeItems(items: readonly SalesItem[]): Promise<void> {
    // Angular does not mark a control dirty when code changes it, so this is done by hand.
    this.form.markAsDirty();
    replaceRecords(this.form.controls.items, items);
    return this.calculateSale();
  }

  changeTips(tips: readonly SalesTip[]): Promise<void> {
    this.form.markAsDirty();
    this.salesTips.set(tips);
    return this.calculateSale();
  }

  changePayments(payments: readonly Payment[]): Promise<void> {
    this.salePayments.set(payments);
    // Uses the last known total until the answer comes: with 50.00 to pay, payments of 20.00 and
    // 30.00 bring the balance to 0 at once.
    this.calculation.countPayments(payments);
    return this.calculateSale();
  }

  /** What was taken here and is not saved yet belongs to the sale's own location. */
  movePayments(location: Location | null): void {
    for (const { id, relationships } of this.salePayments()) if (!id) relationships.location.data = location;
  }

  /**
   * Prices nothing itself. Whoever calls it sets fitting totals afterwards or calculates the sale.
   */
  putLists({ items, tips, payments }: SaleLists): void {
    this.salesTips.set(tips);
    this.salePayments.set(payments);
    replaceRecords(this.form.controls.items, items.map(withoutEmptyPrice));
  }

  changeClient(): Promise<void> {
    // Has to come before the calculation, or the former client's discounts would be sent along in
    // the draft.
    this.calculation.forgetGivenDiscounts(this.salesItems());
    return this.calculateSale();
  }

  /** Who has worked for the sale, each once. */
  employees(): Employee[] {
    // Items that were not booked have no appointment service, and the empty array drops them.
    const booked = this.salesItems().flatMap(({ relationships }) => relationships.appointmentService.data ?? []);
    const all = booked.flatMap(({ relationships }) => relationships.employees.data);
    // Keeps a row only where its id occurs first: the ids 3, 5, 3 become 3, 5.
    return all.filter(({ id }, place) => all.findIndex((other) => other.id === id) === place);
  }

  /** All that was booked, at the prices it was booked for. */
  takeVisit(appointment: Appointment, visitor: AppointmentClient): void {
    const { location, services } = appointment.relationships;
    // Setting the client already starts changeClient() in the form component, before the booked
    // items are in. The calculation at the end is newer, so its answer counts.
    this.form.patchValue({ location: location.data, client: visitor.relationships.client.data });
    const items = services.data.map((booked) => generateSaleItem(this.saleItems.new(), booked, appointment));
    replaceRecords(this.form.controls.items, items);
    void this.calculateSale();
  }

  show(sale: Sale): void {
    const { location, client } = sale.relationships;
    // Silent, so that a location that is merely loaded does not look like a choice of the user to
    // those who listen.
    this.form.controls.location.setValue(location.data ?? null, { emitEvent: false });
    this.form.controls.client.setValue(client.data ?? null);
    this.putLists(listsOf(sale));
    this.calculation.totals.set(generateTotals(sale));
  }
}
