/*
 * Runs one sale through a dialog: it loads a stored sale, takes over a visit or starts empty, and
 * then hands every change of items, tips or payments to OpenSale, which prices the sale again.
 * SaleColleagues keeps the lists as the server last had them, and the form's lists are compared
 * with that baseline before a save. When the sale was changed elsewhere, both versions are joined,
 * shown and priced, and the save is refused so that the user can look first. Several steps wait
 * for the server, so they ask destroyRef whether the dialog still exists before they go on.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  model,
  viewChild,
  type OnInit,
  type Type,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Logger } from '../../../core/log/logger';
import { toCents, type Amount } from '../../../core/money/money';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { ToastService } from '../../../core/toast/toast.service';
import type { JsonApiDocument } from '../../../json-api/document';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { DialogOpener, refuse, sliding } from '../../../kit/dialogs/dialog-opener';
import type { DialogInputs } from '../../../kit/dialogs/dialog-stack.service';
import { RecordForm, type FormOutcome } from '../../../kit/forms/record-form';
import type { ActionSheet } from '../../../kit/menus/action-sheet/action-sheet';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { PaymentsService, type Payment } from '../../../records/sales/payment';
import { SalesService, type Sale } from '../../../records/sales/sale';
import { SalesItemsService, type SalesItem } from '../../../records/sales/sale-item';
import { SalesTipsService, type SalesTip } from '../../../records/sales/sale-tip';
import { CompleteComponent } from '../complete/complete.component';
import { ItemKindComponent } from '../items/item-kind.component';
import { OpenSale } from './open-sale.service';
import { SaleCalculation } from './sale-calculation.service';
import { SaleColleagues } from './sale-colleagues.service';
import { fillSale } from './sale-draft';
import { listsOf } from './sale-lists';
import { SaleLocation } from './sale-location.service';
import { calculatePayment, savedTotals } from './sale-totals';
import { ask, askWhatMatters } from '../../../json-api/guarding';
import { saleIncludes } from './stored-sale';

/** Sells to one client, usually what was booked, and takes the payments for it. The server works out every amount. */
@Component({
  selector: 'app-sale',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [OpenSale, SaleCalculation, SaleColleagues, SaleLocation],
})
export class FormComponent extends RecordForm<Sale> implements OnInit {
  /** Empty for a new sale. */
  readonly saleId = model<string | null>(null);
  /** Both of the visit that the sale checks out. */
  readonly appointmentClient = model<AppointmentClient | null>(null);
  readonly appointment = model<Appointment | null>(null);

  override readonly thing = 'sale';
  protected override readonly logger = new Logger('SalesForm');
  protected override readonly records = inject(SalesService);
  protected override readonly include = saleIncludes;
  protected readonly sale = inject(OpenSale);
  protected override readonly form = this.sale.form;
  protected readonly calculation = inject(SaleCalculation);
  protected readonly totals = this.calculation.totals;
  /**
   * A template reaches only members of its component, so the imported function and the enum are
   * held as fields.
   */
  protected readonly calculatePayment = calculatePayment;
  protected readonly formats = DateFormats;
  /**
   * In cents, and negative while money is owed: a total of 50.00 with 30.00 paid gives -2000.
   * action() relies on that sign.
   */
  protected readonly balance = computed(() => toCents(this.totals()?.balance));
  /**
   * The appointment only helps out until there is a stored sale. Once there is one, its location
   * counts, even if that has no name to show.
   */
  protected readonly getLocationTitle = computed(
    () => (this.stored() ?? this.appointment())?.relationships.location.data?.attributes.name,
  );

  private readonly colleagues = inject(SaleColleagues);
  private readonly place = inject(SaleLocation);
  private readonly appointments = inject(AppointmentsService);
  private readonly payments = inject(PaymentsService);
  private readonly items = inject(SalesItemsService);
  /** Created before a sale is read, or its tips come without their class. */
  private readonly tips = inject(SalesTipsService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly toasts = inject(ToastService);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly sheet = viewChild.required<ActionSheet>('sheet');
  /**
   * Set by saveAs() before the update starts and read in finish(), where it keeps the completion
   * screen away.
   */
  private isUnpaid = false;
  /** Payments that are new in this form, also once a lost attempt has brought them to the server. */
  private readonly taken = new Set<Payment>();

  constructor() {
    super();
    this.dialog.mayLeave = () => this.mayLeave();
    // Only payments and a lost attempt count here. Changed items or tips alone leave this false,
    // and mayLeave() then lets the user go without a question.
    this.dialog.hasChanges = () =>
      this.colleagues.hasNewPayments(this.sale.lists()) || this.colleagues.mayHaveArrived();
    // Stands in the constructor because takeUntilDestroyed() without an argument needs an
    // injection context.
    this.form.controls.client.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      // Only a sale that is not stored yet drops the discounts given to the former client and is
      // priced again.
      if (!this.stored()) void this.sale.changeClient();
    });
  }

  /**
   * The inputs are read here because they have no values yet in the constructor. A sale id goes
   * before a visit, and a visit needs both the appointment and its client; otherwise the form
   * starts empty.
   */
  ngOnInit(): void {
    const [id, visitor, appointment] = [this.saleId(), this.appointmentClient(), this.appointment()];
    if (appointment) this.sale.appointmentClient = visitor;
    if (id) this.loadDataFromServer(id);
    else if (appointment && visitor) void this.takeVisit(appointment, visitor);
    else this.hideLoader();
    // takeVisit() is not awaited, so this runs before the visit has been put into the form.
    this.place.follow();
  }

  protected async addItem(): Promise<void> {
    const { location } = this.form.getRawValue();
    const step = await this.openStep<ItemKindComponent, SalesItem>(ItemKindComponent, { location });
    // A dismissed step gives null and a step without an item gives an undefined result; both leave
    // the sale as it was.
    if (step?.result) await this.sale.changeItems([...this.sale.salesItems(), step.result]);
  }

  protected async manageSalesItem(item: SalesItem): Promise<void> {
    await this.items.openFormWithResource(item);
    // The list goes in unchanged: the call is needed to mark the form dirty and to price the
    // edited item again.
    await this.sale.changeItems(this.sale.salesItems());
  }

  protected async removeSalesItem(item: SalesItem): Promise<void> {
    this.confirmation.setTitle('Remove item').setLabel('Are you sure you want to remove this item?');
    // Compared by identity and not by id, because new items have no id yet and would all look the
    // same.
    if (await outcomeOf(this.confirmation.open()))
      await this.sale.changeItems(this.sale.salesItems().filter((other) => other !== item));
  }

  /** Before the server has worked it out, only a fixed tip has an amount. */
  protected amountOf({ attributes }: SalesTip): Amount {
    // A fixed tip of 5 shows 5 at once, while one of another type shows 0 until it is priced. An
    // amount of 0 from the server stays 0, as ?? only replaces null and undefined.
    return attributes.amount ?? (attributes.tip_type === 'fixed' ? attributes.value : 0);
  }

  protected openAppointment(item: SalesItem): void {
    const id = item.relationships.appointmentService.data?.relationships.appointment.data?.id;
    if (id) void this.appointments.openAppointmentsForm(id);
  }

  protected async manageSalesTip(salesTip: SalesTip | null = null): Promise<void> {
    const employees = this.sale.employees();
    const step = await outcomeOf(this.tips.openForm(salesTip, employees));
    if (step) await this.sale.changeTips(exchange(this.sale.salesTips(), salesTip, step.result));
  }

  /** Only with amounts that hold: the form proposes what is left to pay. */
  protected async openPayment(payment: Payment | null = null): Promise<void> {
    // Pricing may take longer than the dialog lives, so the second check keeps a payment form from
    // opening after the sale was closed.
    if (!(await this.sale.hasTotals()) || this.destroyRef.destroyed) return;
    const { location } = this.form.getRawValue();
    const step = await outcomeOf(this.payments.openSalePaymentForm(payment, location, this.totals()));
    if (step) await this.sale.changePayments(exchange(this.sale.salePayments(), payment, step.result));
  }

  /** Asks first whether the sale may be saved while money is owed. */
  protected async action(): Promise<void> {
    // The order matters: an invalid form causes no pricing here, and the balance is read only
    // after the totals have settled. Without totals nothing is asked, and check() then refuses the
    // save.
    const isAsking = this.form.valid && (await this.sale.hasTotals()) && this.balance() < 0;
    if (isAsking) this.sheet().open();
    else this.saveAs(false);
  }

  protected saveAs(isUnpaid: boolean): void {
    this.isUnpaid = isUnpaid;
    this.update();
  }

  protected override fill(sale: Sale): void {
    // The baseline has to change together with the form. With an older one, hasChanges() would
    // take the server's own rows for changes of the user.
    this.colleagues.stored = listsOf(sale);
    this.sale.show(sale);
  }

  protected override write(sale: Sale): void {
    const draft = this.sale.draft();
    // The later spread wins: its lists replace those of the draft, so that untouched lists go in
    // as they were stored. Client, location, visit and business still come from the draft.
    fillSale(sale, { ...draft, ...this.colleagues.changed(draft) });
  }

  protected override async check(): Promise<void> {
    await super.check();
    if (!(await this.sale.hasTotals())) return refuse();
    // Noted before the save, while a missing id still tells new payments from stored ones.
    // finish() looks for the same objects later, when they may have ids.
    for (const payment of this.sale.salePayments()) if (!payment.id) this.taken.add(payment);
  }

  protected override async catchUp(): Promise<void> {
    const stored = this.stored();
    if (!stored) return this.lookForSale();
    const mine = this.sale.lists();
    // With unchanged lists there is nothing to join, so the sale is not read again.
    if (!this.colleagues.hasChanges(mine)) return;
    const now = await this.look(() => this.colleagues.read(stored.id), askWhatMatters);
    if (!now) return;
    if (now.attributes.deleted_at) {
      this.stored.set(now);
      this.toasts.error('This sale was deleted meanwhile. Restore it first, then save it.');
      return refuse();
    }
    const { lists, isNews } = this.colleagues.join(now, mine, stored.relationships.client.data?.id);
    // Kept because showing the server's sale replaces the totals with those of that sale, which do
    // not know what is still unsaved here.
    const totals = this.totals();
    this.show(now);
    // Has to follow show(): fill() puts the server's lists into the form and would overwrite the
    // joined ones.
    this.sale.putLists(lists);
    // Without news the amounts from before still fit the joined lists, so they return without
    // another request and the save goes on.
    if (!isNews) return this.calculation.totals.set(totals);
    await this.sale.calculateSale();
    this.toasts.info('Somebody has changed this sale meanwhile. Please check the sale and save it.');
    return refuse();
  }

  protected override rememberLost(): void {
    // From here until a join clears it, hasChanges() and mayHaveArrived() are true, so the next
    // attempt compares with the server first.
    this.colleagues.rememberLost(this.sale.draft());
  }

  /** A visit has one sale, and each of two would count in the till and in the commissions. */
  protected override async askToRestore(sale: Sale): Promise<unknown> {
    if (await this.colleagues.isSoldAgain(sale)) {
      this.toasts.error('This visit was sold again meanwhile.');
      return refuse();
    }
    await super.askToRestore(sale);
    if (!this.colleagues.hasChanges(this.sale.lists())) return;
    // What was taken here is still to be saved.
    const restored = sale.copy();
    restored.attributes.deleted_at = null;
    // The sale is read again for its current state. If that gives nothing, the local copy with
    // deleted_at cleared stands in, so that the form no longer holds a deleted sale.
    this.stored.set((await ask(() => this.colleagues.read(sale.id))) ?? restored);
    return refuse();
  }

  /** The sale is saved: the dialog closes however the last screen ends. Whoever has closed it is left alone. */
  protected override async finish(outcome: FormOutcome, answer?: JsonApiDocument): Promise<void> {
    // A payment that was added and then removed again is still in taken but no longer in the sale,
    // so it does not count.
    const isPaid = this.sale.salePayments().some((payment) => this.taken.has(payment));
    if (outcome === 'saved' && !this.isUnpaid && isPaid && !this.destroyRef.destroyed)
      await this.openStep(CompleteComponent, { totals: savedTotals(this.totals(), answer) });
    this.save();
  }

  protected override loadFailed(err: unknown): void {
    this.activeModalService.dismiss(err);
  }

  private async takeVisit(appointment: Appointment, visitor: AppointmentClient): Promise<void> {
    // Falls back to the appointment that was passed in when reading fails, so there is a visit to
    // work with in either case.
    const visit = await this.colleagues.readVisit(appointment);
    if (this.destroyRef.destroyed) return;
    if (visit.attributes.deleted_at) {
      this.toasts.error('Somebody has deleted this appointment meanwhile.');
      return this.close();
    }
    // The view behind may not know it yet: nobody pays twice.
    const sale = visit.relationships.clients.data.find(({ id }) => id === visitor.id)?.getSale();
    if (sale) {
      this.saleId.set(sale.id);
      return this.loadDataFromServer(sale.id);
    }
    this.sale.takeVisit(visit, visitor);
    this.hideLoader();
  }

  /** Money that was taken lies in the till, and only the sale says so. */
  private async mayLeave(): Promise<void> {
    // The constructor has set hasChanges, which is why the assertion holds.
    if (!this.dialog.hasChanges!()) return;
    const saving = this.saving();
    if (saving) {
      // Whatever stops it has to be seen, and a success closes the dialog.
      await saving;
      return refuse();
    }
    const label = this.colleagues.mayHaveArrived()
      ? 'The last attempt may have arrived. Please look at the sales before you enter it again.'
      : 'Are you sure you want to close without saving?';
    // Not wrapped in outcomeOf(): a dismissed question has to reject here, so that mayLeave()
    // rejects as well and the dialog stays.
    await this.confirmation.setTitle('Want to close').setLabel(label).open();
  }

  /** A visit has one sale: when somebody else has made it meanwhile, the money that was taken here goes there. */
  private async lookForSale(): Promise<void> {
    const [visit, visitor] = [this.appointment(), this.sale.appointmentClient];
    // A sale without a visit cannot have been made by somebody else for the same visit, so there
    // is nothing to look for.
    if (!visit || !visitor) return;
    const now = await this.look(() => this.colleagues.readVisitors(visit), askWhatMatters);
    const id = now?.relationships.clients.data.find((other) => other.id === visitor.id)?.getSale()?.id;
    if (!id) return;
    const sale = await this.look(() => this.colleagues.read(id));
    if (!sale) {
      // Never twice, though nobody can show it here.
      this.toasts.error('This visit has a sale already.');
      return refuse();
    }
    const totals = this.totals();
    // Joined before show(), because fill() replaces the baseline that the join compares with.
    const { lists, isOwn, mayBeOwn } = this.colleagues.joinVisit(sale, this.sale.lists());
    this.saleId.set(sale.id);
    this.isNew.set(false);
    this.show(sale);
    this.sale.putLists(lists);
    // The sale came from this form's own lost attempt and nobody has changed it since, so the
    // amounts still hold and the save may go on.
    if (isOwn) return this.calculation.totals.set(totals);
    await this.sale.calculateSale();
    this.toasts.info(
      mayBeOwn
        ? 'Somebody has changed this sale meanwhile. Please check the sale and save it.'
        : 'Somebody has sold this visit meanwhile. Please check the sale and save it.',
    );
    return refuse();
  }

  private openStep<Screen, Result>(
    screen: Type<Screen>,
    inputs: DialogInputs<Screen>,
  ): Promise<{ result: Result | undefined } | null> {
    // This component's injector goes along, as it also knows the services provided here, such as
    // OpenSale.
    return outcomeOf(this.dialogs.openDialog<Screen, Result | undefined>(screen, inputs, sliding, this.injector));
  }
}

/** Nothing when the dialog was dismissed. */
function outcomeOf<Result>(dialog: Promise<Result>): Promise<{ result: Result } | null> {
  // The result is wrapped so that a dialog that closes with undefined still differs from a
  // dismissed one: the first gives an object, the second null.
  return dialog.then(
    (result) => ({ result }),
    () => null,
  );
}

/** A form gives back its record, or nothing when the user took it away. */
function exchange<Row>(rows: readonly Row[], former: Row | null, result: Row | undefined): Row[] {
  // With rows a and b and former a, the result c gives c, b in the same place, and no result gives
  // only b, because flatMap drops the empty array. Without a former row, c is added at the end: a,
  // b, c.
  const others = former ? rows.flatMap((row) => (row === former ? (result ?? []) : row)) : [...rows];
  return former || !result ? others : [...others, result];
}
