/*
 * Builds a new sale item from a service price that the user picks. Loading fetches the price with
 * its children and the employees of its service, from which `show` derives the location's price
 * and one offer for each active employee. The user chooses among these in the form, and `submit`
 * turns the choice into an item for the opener. Until loading has finished there is no usual
 * price, and submitting does nothing.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  model,
  signal,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { last } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { Translator } from '../../../core/texts/translator';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { followed } from '../../../kit/forms/followed';
import { SalesItemsService } from '../../../records/sales/sale-item';
import { ServicePricesService, type ServicePrice } from '../../../records/services/service-price';
import type { Employee } from '../../../records/staff/employee';
import { employeePrices, isSet, priceAt } from './service-item';

/** Sells a service at the location's price, or at that of one of its employees. */
@Component({
  selector: 'app-search-sales-service-item-form',
  standalone: false,
  templateUrl: './service-item.component.html',
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchSalesServiceItemFormComponent extends BaseModal implements OnInit {
  readonly servicePriceId = model<string>();
  readonly locationId = model<string>();

  protected readonly form = new FormGroup({
    price: new FormControl<ServicePrice | null>(null, Validators.required.bind(Validators)),
  });
  /**
   * The price at the location, or the general one when the location has none of its own. It also
   * supplies the names for the title and the item.
   */
  protected readonly servicePrice = signal<ServicePrice | null>(null);
  /**
   * One offer for each active employee of the service, including those without a price of their
   * own, whose offers are blank records filled from the usual price.
   */
  protected readonly saleItemEmployees = signal<readonly ServicePrice[]>([]);
  /** By the employees: a price that is not stored yet has no id to tell it by. */
  protected readonly employees = computed(() => ({
    data: this.saleItemEmployees().map(({ relationships }) => relationships.employee.data!),
  }));
  /**
   * Expects an employee out of `employees`, which is built from the same offers; for a stranger
   * the lookup would find nothing despite its type.
   */
  protected readonly offerOf = ({ id }: Employee): ServicePrice =>
    this.saleItemEmployees().find(({ relationships }) => relationships.employee.data?.id === id)!;
  /**
   * An offer that is neither free nor above 0 is labelled as free too, instead of showing an
   * amount of 0.
   */
  protected readonly labelOf = (employee: Employee): string => {
    const offer = this.offerOf(employee);
    return `${employee.names()} - ${isSet(offer) ? this.priceOf(offer) : this.translator.translate('Free')}`;
  };
  protected readonly serviceName = computed(
    () => this.servicePrice()?.relationships.service.data?.attributes.name ?? '',
  );
  /**
   * Empty parts are dropped, so no dash is left over when the price has no name. The item's name
   * puts the same two parts the other way round: the title "Long hair - Cut" belongs to an item
   * "Cut - Long hair".
   */
  protected readonly title = computed(() =>
    [this.servicePrice()?.attributes.name, this.serviceName()].filter(Boolean).join(' - '),
  );
  protected readonly isValid = computed(() => followed(this.form).valid);

  private readonly logger = new Logger('SearchSalesServiceItemFormComponent');
  private readonly prices = inject(ServicePricesService);
  private readonly items = inject(SalesItemsService);
  private readonly frames = inject(MobileModalService);
  private readonly dialog = inject(OpenDialog);
  private readonly translator = inject(Translator);
  private readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code ?? '';
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    this.load();
  }

  /** "25.50 EUR", or "Free". */
  protected priceOf(price: ServicePrice): string {
    return price.attributes.price_type === 'free'
      ? this.translator.translate('Free')
      : `${price.price()} ${this.currency}`;
  }

  protected submit(): void {
    const chosen = this.form.value.price;
    const usual = this.servicePrice();
    if (!chosen || !usual) return;
    const item = this.items.new();
    // The type decides before the amount: a free price sells at 0 whatever amount its record
    // carries. `Number` is there because the amount may come as text, so "25.50" becomes 25.5.
    const price = chosen.attributes.price_type === 'free' ? 0 : Number(chosen.attributes.price);
    // Unit and total amount are equal because the quantity is 1. Changing one of the three here
    // means changing the others.
    Object.assign(item.attributes, {
      name: [this.serviceName(), usual.attributes.name].filter(Boolean).join(' - '),
      unit_amount: price,
      total_amount: price,
      quantity: 1,
    });
    // An employee without a price of his own has no record to link.
    item.relationships.servicePrice.data = chosen.id ? chosen : usual;
    this.save(item);
  }

  /**
   * Also the retry after a failure, so it must be able to run repeatedly. `last` waits until the
   * request completes and passes on the final value only, so `show` runs once per load and cannot
   * overwrite a choice with a later answer. Destroying the dialog ends the subscription.
   */
  private load(): void {
    this.prices
      .get(this.servicePriceId() ?? '', {
        include: ['children.employee', 'children.location', 'service.employees', 'service.employees.employee'],
      })
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (price) => this.show(price),
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.frames.fail(this.dialog, err, () => this.load());
        },
      });
  }

  private show(price: ServicePrice): void {
    const locationId = this.locationId() ?? '';
    // When the location has its own price this is a copy that carries the service over from the
    // general price, since the names and the title are read through it.
    const usual = priceAt(price, locationId);
    this.servicePrice.set(usual);
    // A fresh record is made for each employee without a price of his own; sharing one would let
    // the last employee overwrite the others.
    this.saleItemEmployees.set(employeePrices(price, locationId, () => this.prices.new()));
    // The same object as in `servicePrice`, so the location's price is chosen from the start and
    // the required field is already filled.
    this.form.controls.price.setValue(usual);
    this.frames.hideLoader();
  }
}
