/*
 * Edits a tip or creates one, and hands the record to the opener through `save`. With a tip given,
 * the form takes over its values; without one, it proposes the first employee. The record is
 * written only after the form has passed its check, so a dismissed dialog leaves an existing tip
 * as it was and creates no new one.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import type { Amount } from '../../../core/money/money';
import { CurrentSession } from '../../../core/session/current-session';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { followed } from '../../../kit/forms/followed';
import { FormService } from '../../../kit/forms/form.service';
import { SalesTipsService, type SalesTip } from '../../../records/sales/sale-tip';
import type { Employee } from '../../../records/staff/employee';

const required = Validators.required.bind(Validators);

/** Writes one tip of a sale. It is saved together with the sale. */
@Component({
  selector: 'app-tips-form',
  standalone: false,
  templateUrl: './tips-form.component.html',
  styleUrl: './tips-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TipsFormComponent extends BaseModal implements OnInit {
  /** None for a new tip. */
  readonly salesTip = model<SalesTip | null>(null);
  /** The first one is proposed. */
  readonly employees = model<readonly Employee[]>([]);

  /**
   * `tip_type` is non-nullable: it starts as a percentage and a reset returns it to that, while
   * the other two fall back to null and then fail as required.
   */
  protected readonly form = new FormGroup({
    value: new FormControl<Amount>(null, required),
    tip_type: new FormControl<'percentage' | 'fixed'>('percentage', { validators: required, nonNullable: true }),
    for: new FormControl<Employee | null>(null, required),
  });
  protected readonly tipType = [
    { title: 'Percent', value: 'percentage' },
    { title: 'Fixed', value: 'fixed' },
  ];
  /**
   * Tells whether `value` is meant as a share: 10 is ten percent of something while this holds,
   * and an amount of 10 otherwise.
   */
  protected readonly isShare = computed(() => followed(this.form.controls.tip_type).value === 'percentage');
  protected readonly readType = (_index: number, { value }: { value: string }) => value;

  private readonly tips = inject(SalesTipsService);
  private readonly forms = inject(FormService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The signal itself is kept, not its value, so the currency is that of the business current at
   * submit.
   */
  private readonly business = inject(CurrentSession).business;

  ngOnInit(): void {
    const tip = this.salesTip();
    // With no employees to propose the field stays null, and the required check then stops the
    // submit until somebody is chosen.
    if (!tip) return this.form.controls.for.setValue(this.employees()[0] ?? null);
    const { value, tip_type } = tip.attributes;
    // `setValue` throws unless every control gets a value, so a tip without a type falls back to
    // percentage and one without an employee to null.
    this.form.setValue({ value, tip_type: tip_type || 'percentage', for: tip.relationships.employee.data ?? null });
  }

  protected async submit(): Promise<void> {
    const isValid = await this.forms.isValid(this.form).catch(() => false);
    if (!isValid) return this.forms.showFirstFault(this.element);
    // An existing tip is changed in place, so whoever holds the record sees the new values without
    // replacing it.
    const tip = this.salesTip() ?? this.tips.new();
    const { value, tip_type, for: employee } = this.form.getRawValue();
    tip.fillAttributes({ value, tip_type });
    tip.relationships.employee.data = employee;
    // Set on existing tips as well, so an edited tip takes on the currency of the current
    // business.
    tip.relationships.currency.data = this.business()?.relationships.currency.data;
    this.save(tip);
  }
}
