/*
 * Runs the form of one service from loading, or from a few start values, to a save. A loaded
 * service is spread by fill over the form fields, the prices signal and linked, which remembers
 * the records it came with. Before a save, check validates the fields, turns the price typed in
 * place into a variant if there is none, and joins in what others have changed. Only after that
 * may write copy the result into the record, since check can still alter ticks and prices.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  model,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { followed } from '../../../kit/forms/followed';
import { RecordForm } from '../../../kit/forms/record-form';
import type { RecordLike } from '../../../kit/inputs/compare-values';
import { chosenRecords, type SelectionRow } from '../../../kit/inputs/selection-row';
import { replaceRecords } from '../../../record-kit/searches/record-rows';
import { ServicesService, type Service, type ServiceTypeEnum } from '../../../records/services/service';
import type { ServiceCategory } from '../../../records/services/service-category';
import { joinPrices } from '../prices/join-prices';
import type { Employee } from '../../../records/staff/employee';
import { createPriceFields, createPriceOption } from '../prices/price-fields';
import { readPriceOption, type PriceOption } from '../prices/price-option';
import { AdditionalComponent } from './additional.component';
import { createServiceFields, showService } from './service-fields';
import { extraTimes, pricesOfSeveral } from './service-options';
import { ServiceWriter, type LinkedRecords } from './service-writer';

/**
 * Shared on purpose: an untouched list is recognised by identity, and a fresh empty array would
 * count as a change.
 */
const noPrices: readonly PriceOption[] = [];

/** Creates, changes, deletes and restores a service with all its prices. */
@Component({
  selector: 'app-add',
  standalone: false,
  templateUrl: './service-form.component.html',
  styleUrl: './service-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceFormComponent extends RecordForm<Service> implements OnInit {
  /** None for a new one. */
  readonly serviceId = model<string | null>(null);
  /** These three are for a new one. */
  readonly serviceType = model<ServiceTypeEnum | '' | null>(null);
  readonly category = model<ServiceCategory | null>(null);
  readonly name = model<string | null>(null);

  override readonly thing = 'service';
  protected override readonly logger = new Logger('ServiceFormComponent');
  protected override readonly records = inject(ServicesService);
  protected override readonly include = [
    ...['employees.employee', 'prices.children.location', 'prices.children.employee', 'resources', 'categories'],
    ...['tax', 'locations', 'business.taxServices'],
  ];
  protected override readonly sharedLists = ['categories', 'locations', 'resources'];
  protected override readonly form = createServiceFields();
  /**
   * Raw values, so fields that are disabled at the moment are included.
   */
  protected readonly values = computed(() => followed(this.form).getRawValue());
  /**
   * Used while there are no variants; check makes the first variant from it.
   */
  protected readonly firstPrice = createPriceFields();
  protected readonly prices = signal(noPrices);
  /**
   * Set by fill and left alone by the user's ticks, so it serves as the state to compare them
   * with.
   */
  protected readonly linked = signal<LinkedRecords>({ locations: [], employees: [], resources: [] });
  protected readonly extraTimes = extraTimes;
  protected readonly pricesOfSeveral = pricesOfSeveral;
  private readonly options = viewChild.required(AdditionalComponent);
  private readonly writer = inject(ServiceWriter);
  /** As the server had them; none for a new service. */
  private storedPrices: readonly PriceOption[] | null = null;

  ngOnInit(): void {
    const id = this.serviceId();
    // With an id the start values are not used, as fill sets everything from the loaded service.
    if (id) return this.loadDataFromServer(id);
    const category = this.category();
    this.form.patchValue({ name: this.name(), service_type: this.serviceType() });
    if (category) replaceRecords(this.form.controls.categories, [category]);
  }

  /** The form stays open for further changes. */
  override restore(): void {
    // Resolves whether the question was confirmed or given up, so whoever waits for it meets no
    // rejection.
    this.removing.set(
      this.questions.restore(this.stored()!, this.thing).then(
        () => undefined,
        () => undefined,
      ),
    );
  }

  protected hasOtherPrices(): boolean {
    // Compares arrays by identity, which works because changes put a new array in place. Adding a
    // variant and removing it again therefore still counts as a change.
    return this.prices() !== (this.storedPrices ?? noPrices);
  }

  protected openServiceMediaForm(): void {
    void this.records.openMedia(this.stored()!);
  }

  protected override fill(service: Service): void {
    const { locations, resources, categories, prices } = service.relationships;
    const linked = {
      locations: locations.data,
      employees: employeesIn(service.relationships),
      resources: resources.data,
    };
    this.linked.set(linked);
    this.serviceType.set(service.attributes.service_type);
    // The same array goes into both places, so a service that was just loaded has no other prices.
    this.storedPrices = prices.data.map(readPriceOption);
    this.prices.set(this.storedPrices);
    showService(this.form, service);
    replaceRecords(this.form.controls.categories, categories.data);
    // The lists may have come before the service.
    tick(this.form.controls.locations.controls, linked.locations);
    tick(this.form.controls.employees.controls, linked.employees);
    tick(this.form.controls.resources.controls, linked.resources);
  }

  protected override write(service: Service): void {
    this.writer.write(service, this.form, this.linked(), this.prices());
  }

  protected override async check(): Promise<void> {
    const { extra_time_type, extra_time_duration, employees_at_once } = this.form.controls;
    // Opens the fold first, so that the wrong field can be seen when the check below reports it.
    // Disabled controls are not invalid, so a field that is switched off does not open it.
    if ([extra_time_type, extra_time_duration, employees_at_once].some(({ invalid }) => invalid))
      this.options().dropdownShow.set(true);
    // A rejection here ends the method, and no variant is made from a form with faults.
    await super.check();
    // On a second attempt the variant made here is already in the list, so it is not made twice.
    if (!this.prices().length) {
      await super.check(this.firstPrice);
      this.prices.set([createPriceOption(this.firstPrice)]);
    }
    // Comes last, because the join needs the user's final list of variants.
    await this.joinOthers();
  }

  /** A save replaces all prices and all who perform the service, also where somebody else has changed them meanwhile. */
  private async joinOthers(): Promise<void> {
    const [before, mine] = [this.storedPrices, this.prices()];
    const team = this.form.controls.employees;
    // Counts as the same team only if chosenRecords hands back the very array it was given.
    const hasOtherTeam = chosenRecords(team, this.linked().employees) !== this.linked().employees;
    // After a lost answer new prices may be there already, and would come twice.
    if (!before || (before === mine && !hasOtherTeam) || this.wasSent) return;
    // Loaded with the same relations as the form itself, since both the team and the prices with
    // their children are compared.
    const service = await this.look(() => this.records.get(this.stored()!.id, { include: this.include }));
    // Without a fresh copy there is nothing to join, and the user's own values stand.
    if (!service) return;
    const { relationships } = service;
    if (hasOtherTeam) joinTicks(team.controls, this.linked().employees, employeesIn(relationships));
    if (before === mine) return;
    // From here on the fresh prices are the stored ones. The older ones were put into before at
    // the top, because the join needs all three: what was loaded, what the user made of it and
    // what is there now.
    this.storedPrices = relationships.prices.data.map(readPriceOption);
    this.prices.set(joinPrices({ before, mine, now: this.storedPrices }));
  }
}

/**
 * Sets every row, so one whose record is not linked loses its tick. With no rows yet it does
 * nothing.
 */
function tick<Item extends RecordLike>(rows: readonly SelectionRow<Item>[], linked: readonly { id: string }[]): void {
  for (const { controls } of rows) controls.selected.setValue(linked.some(({ id }) => id === controls.id.value));
}

/** Ticks that the user has left alone follow what somebody else has changed. */
function joinTicks<Item extends RecordLike>(
  rows: readonly SelectionRow<Item>[],
  before: readonly { id: string }[],
  now: readonly { id: string }[],
): void {
  const isIn = (list: readonly { id: string }[], id: string) => list.some((record) => record.id === id);
  for (const { controls } of rows) {
    const { id, selected } = controls;
    // A tick equal to the old state was not changed by the user and takes the new one. If A was
    // linked before and now A and B are, an untouched B becomes ticked, while an A that the user
    // unticked stays unticked.
    if (selected.value === isIn(before, id.value)) selected.setValue(isIn(now, id.value));
  }
}

/**
 * A service links to records that each point to an employee. Those without one are dropped, as
 * flatMap adds nothing for an empty array.
 */
function employeesIn({ employees }: Service['relationships']): Employee[] {
  return employees.data.flatMap(({ relationships }) => relationships.employee.data ?? []);
}
