/*
 * Edits the value and type of a commission rule for the rows it is given and writes the result to
 * all of them at once. On opening, a single row fills the fields, while several rows leave them
 * blank and make a value compulsory. Saving checks the form, sends the rule and closes through the
 * base dialog; a failure keeps the dialog open for another try. Resetting goes through a question
 * first and closes only after a yes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model, signal, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { Amount } from '../../core/money/money';
import { ToastService } from '../../core/toast/toast.service';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { followed } from '../../kit/forms/followed';
import { FormService } from '../../kit/forms/form.service';
import { CommissionsService, type CommissionRow, type CommissionType } from '../../records/commissions/commission';
import { RuleReset } from './rule-reset.service';

/** Gives one or more services, or all of them, one rule. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styles: `
    .fields {
      display: grid;
      grid-template-columns: 2fr 3fr;
      align-items: start;
      gap: var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends BaseModal implements OnInit {
  readonly items = model<CommissionRow[]>([]);

  protected readonly form = new FormGroup({
    value: new FormControl<Amount>(null),
    type: new FormControl<CommissionType>('fixed', { nonNullable: true }),
  });
  protected readonly typeOptions: { title: string; value: CommissionType }[] = [
    { title: '% of sales', value: 'percentage' },
    { title: 'Fixed', value: 'fixed' },
  ];
  protected readonly optionValue = (_index: number, { value }: { value: CommissionType }) => value;
  /**
   * A row whose rule is inherited has an empty id, so one row with a rule of its own is enough.
   */
  protected readonly areItemsWithCustomValue = computed(() => this.items().some(({ resource }) => resource.id));
  protected readonly isShare = computed(() => followed(this.form.controls.type).value === 'percentage');
  /**
   * Set from the first press until a failure. It stays set after success, so a further press sends
   * nothing while the dialog goes away.
   */
  protected readonly saving = signal<Promise<void> | null>(null);

  private readonly logger = new Logger('CommissionsForm');
  private readonly commissions = inject(CommissionsService);
  private readonly toasts = inject(ToastService);
  private readonly forms = inject(FormService);
  private readonly resets = inject(RuleReset);

  ngOnInit(): void {
    const { value, type } = this.form.controls;
    // Two rows are enough to know that there are several, whose values may differ, so none of them
    // is shown.
    const [first, second] = this.items();
    // Nothing typed would take away what the rows have.
    if (second) return value.addValidators(Validators.required.bind(Validators));
    if (!first) return;
    const { attributes } = first.resource;
    value.setValue(attributes.value);
    // A row without any type falls back to a fixed amount.
    type.setValue(attributes.commission_type || 'fixed');
  }

  protected update(): void {
    if (!this.saving()) this.saving.set(this.send());
  }

  protected reset(): void {
    // A cancelled question rejects, and the dialog then simply stays open.
    this.resets.ask(this.items()).then(
      () => this.save(),
      () => undefined,
    );
  }

  private async send(): Promise<void> {
    try {
      await this.forms.isValid(this.form);
      const { value, type } = this.form.getRawValue();
      await lastValueFrom(this.commissions.setRules(this.items(), value ?? null, type));
      this.toasts.success('Successfully saved commission settings.');
      this.save();
    } catch (err) {
      // A rejection without a reason is not logged, but it frees the button like any other.
      if (err) this.logger.error('err', err);
      this.saving.set(null);
    }
  }
}
