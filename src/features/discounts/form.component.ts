/*
 * Edits one discount on top of RecordForm, which is extended at three points: fill copies a record
 * into the form, write copies the form back, and finish passes on the answer. Five switches govern
 * optional parts, four lists of records and one period. Switching a part off empties it after a
 * delay, unless it is switched on again. Each list goes by one name as form control, as key of
 * lists and as relationship, and the loops over listNames depend on that.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup, Validators, type AbstractControl } from '@angular/forms';
import { debounceTime, filter } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { Amount } from '../../core/money/money';
import { CurrentSession } from '../../core/session/current-session';
import { DateTimeService } from '../../core/time/date-time.service';
import type { BaseResource } from '../../json-api/base-resource';
import type { JsonApiDocument } from '../../json-api/document';
import { followed } from '../../kit/forms/followed';
import { RecordForm, type FormOutcome } from '../../kit/forms/record-form';
import { replaceRows } from '../../kit/inputs/selection-row';
import { DiscountsService, type Discount } from '../../records/sales/discount';
import { checkAmount, checkValidity, toClock, toMoment } from './validity';

const required = Validators.required.bind(Validators);
/** As long as a part that was switched off takes to fold. */
const folding = 500;

type SwitchName =
  'for_services' | 'for_service_categories' | 'limit_clients' | 'limit_client_groups' | 'rules_datetime';
/**
 * A row wraps its record in a resource control; write unwraps it again.
 */
type PickedRow = FormGroup<{ resource: FormControl<BaseResource> }>;

/**
 * With nonNullable, a reset returns to the record and not to null, so a row is never without one.
 */
const pickedRow = (resource: BaseResource): PickedRow =>
  new FormGroup({ resource: new FormControl(resource, { nonNullable: true }) });

/** Creates, changes, deletes and restores one discount: how much, on what, for whom and when. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrls: ['../../kit/forms/fold.css', './form.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<Discount> implements OnInit {
  /** None for a new one. */
  readonly discountId = model<string | null>(null);
  /** Proposed for a new one. */
  readonly name = model<string | null>(null);

  override readonly thing = 'discount';
  protected override readonly logger = new Logger('app-form discountId');
  protected override readonly records = inject(DiscountsService);
  /**
   * The same four names as in lists, since fill reads the data of each of these relationships.
   */
  protected override readonly include = ['services', 'serviceCategories', 'clients', 'clientGroups'];
  /**
   * The form below takes in these very arrays, so clearing or refilling one here changes the form
   * too.
   */
  protected readonly lists = {
    services: new FormArray<PickedRow>([]),
    clients: new FormArray<PickedRow>([]),
    clientGroups: new FormArray<PickedRow>([]),
    serviceCategories: new FormArray<PickedRow>([]),
  };
  /**
   * checkValidity sits on the group and not on one control, so it is given all the values
   * together.
   */
  protected override readonly form = new FormGroup(
    {
      name: new FormControl('', required),
      discount_type: new FormControl<'fixed' | 'percentage'>('fixed', required),
      amount: new FormControl<Amount>(null, [required, checkAmount]),
      for_services: new FormControl(false),
      limit_clients: new FormControl(false),
      for_service_categories: new FormControl(false),
      limit_client_groups: new FormControl(false),
      ...this.lists,
      rules_datetime: new FormControl(false),
      rules_datetime_from: new FormControl<string | null>(null),
      rules_datetime_to: new FormControl<string | null>(null),
      active: new FormControl(true),
    },
    checkValidity,
  );

  protected readonly types = [
    { title: 'Fixed amount', value: 'fixed' },
    { title: 'Percentage amount', value: 'percentage' },
  ];
  protected readonly readType = (_index: number, { value }: { value: string }): string => value;
  /**
   * A form value is no signal, so a plain read would leave this computed stuck at its first
   * result; followed makes it react.
   */
  protected readonly isFixed = computed(() => followed(this.form.controls.discount_type).value === 'fixed');
  private readonly business = inject(CurrentSession).business;
  /**
   * Read once at creation, after business above; empty when there is no business or no currency.
   */
  protected readonly currency = this.business()?.relationships.currency.data?.attributes.code ?? '';
  private readonly dates = inject(DateTimeService);

  constructor() {
    super();
    const { controls } = this.form;
    // Angular does not recheck a control when its sibling changes, so a switch between fixed and
    // percentage has to trigger the check of the amount. takeUntilDestroyed without an argument
    // needs the constructor's injection context, here and in emptyWith.
    controls.discount_type.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => controls.amount.updateValueAndValidity());
    this.emptyWith(controls.for_services, () => this.lists.services.clear());
    this.emptyWith(controls.limit_clients, () => this.lists.clients.clear());
    this.emptyWith(controls.limit_client_groups, () => this.lists.clientGroups.clear());
    this.emptyWith(controls.for_service_categories, () => this.lists.serviceCategories.clear());
    // The period consists of two plain controls and no list, so they are set to null.
    this.emptyWith(controls.rules_datetime, () => {
      this.form.patchValue({ rules_datetime_from: null, rules_datetime_to: null });
    });
  }

  ngOnInit(): void {
    const id = this.discountId();
    if (id) this.loadDataFromServer(id);
    else this.form.controls.name.setValue(this.name() ?? '');
  }

  /**
   * The period has no switch of its own in the record: one stored end is enough to turn it on.
   * With only a start, the switch is on and the end stays empty.
   */
  protected override fill(discount: Discount): void {
    super.fill(discount);
    const { from_datetime, to_datetime } = discount.attributes;
    this.form.patchValue({
      rules_datetime: !!(from_datetime || to_datetime),
      rules_datetime_from: toClock(from_datetime, this.dates),
      rules_datetime_to: toClock(to_datetime, this.dates),
    });
    for (const name of this.listNames) replaceRows(this.lists[name], discount.relationships[name].data.map(pickedRow));
  }

  protected override write(discount: Discount): void {
    super.write(discount);
    // An off switch writes null for both ends straight away, even if the form still holds times
    // because the folding delay has not passed.
    const { rules_datetime, rules_datetime_from, rules_datetime_to } = this.form.getRawValue();
    discount.attributes.from_datetime = rules_datetime ? toMoment(rules_datetime_from, this.dates) : null;
    discount.attributes.to_datetime = rules_datetime ? toMoment(rules_datetime_to, this.dates) : null;
    discount.addRelationship(this.business(), 'business');
    for (const name of this.listNames) {
      // For a stored discount built is true even with no rows, so removing the last one is written
      // too; for a new one it is true only with rows.
      const data = this.lists[name].getRawValue().map(({ resource }) => resource);
      // A new one leaves an empty list out.
      Object.assign(discount.relationships[name], { data, built: !discount.isNew || data.length > 0 });
    }
  }

  /**
   * The outcome makes no difference here; the answer goes to save in each case.
   */
  protected override finish(_outcome: FormOutcome, answer?: JsonApiDocument): void {
    this.save(answer);
  }

  protected isOn(name: SwitchName): boolean {
    return !!followed(this.form.controls[name]).value;
  }

  /**
   * Object.keys returns plain strings, and the cast restores the names that index both lists and
   * relationships.
   */
  private get listNames() {
    return Object.keys(this.lists) as (keyof typeof this.lists)[];
  }

  /** What belongs to a switch goes once it is off and its part has folded, unless it is on again by then. */
  private emptyWith(control: AbstractControl<boolean | null>, empty: () => void): void {
    // Each change restarts the 500 ms and only the last value passes. Off and on again within 300
    // ms yields true, which the filter drops, so the rows survive.
    control.valueChanges
      .pipe(
        debounceTime(folding),
        filter((isOn) => !isOn),
        takeUntilDestroyed(),
      )
      .subscribe(empty);
  }
}
