/*
 * Shows the balance of one cash register and withdraws money from it, down to the amount the user
 * wants to leave. The register signal holds the last loaded record; the balance and the withdrawal
 * amount are computed from it and from the form. Changes to registers, payments or sales load the
 * record again, while an amount the user has typed is kept. A withdrawal is confirmed first, and
 * its result decides which toast appears.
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
import { defer, last } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { Amount } from '../../core/money/money';
import { isMobile } from '../../core/platform/is-mobile';
import { CurrentSession } from '../../core/session/current-session';
import { ToastService } from '../../core/toast/toast.service';
import { quietly } from '../../json-api/guarding';
import { followChanges } from '../../json-api/record-changes';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { MobileModalService } from '../../kit/dialogs/mobile-modal/mobile-modal.service';
import { followed } from '../../kit/forms/followed';
import { CashRegistersService, type CashRegister } from '../../records/sales/cash-register';
import { amountParts, withdrawnAmount } from './balance';
import { followBalances } from './follow-balances';
import { WithdrawalService } from './withdrawal.service';

/** What is in a cash register, and the way to take it out. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './view.component.html',
  styleUrl: './view.component.css',
  providers: [WithdrawalService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewComponent extends BaseModal implements OnInit {
  readonly cashRegisterId = model<string | null>(null);

  protected readonly register = signal<CashRegister | null>(null);
  protected readonly form = new FormGroup({
    initial_amount: new FormControl<Amount>(null, [Validators.required.bind(Validators), Validators.min(0)]),
  });
  /**
   * Plain form properties are no signals; followed() is what lets a computed value notice their
   * changes.
   */
  protected readonly left = computed(() => followed(this.form.controls.initial_amount).value);
  /**
   * True for a negative amount too, not just for an empty field.
   */
  protected readonly isEmpty = computed(() => followed(this.form).invalid);
  protected readonly balance = computed(() => amountParts(this.register()?.attributes.balance));
  /**
   * A balance of 484.50 with 100.00 left gives "384.5000" and the currency code. An empty field
   * counts as nothing left, so the whole balance is shown.
   */
  protected readonly withdrawAmount = computed(
    () => `${withdrawnAmount(this.register()?.attributes.balance, this.left()).toFixed(4)} ${this.currency}`,
  );
  protected readonly working = signal<Promise<unknown> | null>(null);
  protected readonly isMobile = isMobile();
  protected readonly currency = inject(CurrentSession).business()?.relationships.currency.data?.attributes.code ?? '';

  private readonly logger = new Logger('app-view cashRegister');
  private readonly registers = inject(CashRegistersService);
  private readonly withdrawals = inject(WithdrawalService);
  private readonly questions = inject(ConfirmedChange);
  private readonly frames = inject(MobileModalService);
  private readonly toasts = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    super();
    // A deleted register is not loaded again, as there is nothing left to read.
    followChanges([this.registers], ({ kind }) => kind !== 'deleted' && quietly(() => this.load()));
    followBalances(() => quietly(() => this.load()));
  }

  ngOnInit(): void {
    // The id is an input and not yet set in the constructor, so the first load starts here.
    this.load();
  }

  protected edit(): void {
    void this.registers.openForm(this.cashRegisterId());
  }

  protected openWithdraws(): void {
    void this.registers.openWithdraws(this.cashRegisterId());
  }

  protected withdraw(): void {
    const register = this.register();
    if (!register || this.isEmpty()) return;
    // Read before the question is asked, so the withdrawal uses the amount from the moment of the
    // click.
    const left = this.left();
    const question = { title: 'Withdraw all money', label: 'Are you sure you want to all the money?' };
    // Because of defer, the withdrawal is not called before something subscribes, which is up to
    // the confirmation.
    const outcome = this.questions.ask(() => defer(() => this.withdrawals.withdraw(register, left)), question);
    this.working.set(outcome);
    // A rejection shows no toast here; the empty handler keeps it from surfacing as an unhandled
    // one.
    outcome.then(
      (isTakenOut) => this.tell(isTakenOut),
      () => undefined,
    );
  }

  private tell(isTakenOut: boolean): void {
    if (!isTakenOut) {
      return this.toasts.info('Somebody has changed this balance meanwhile. Please check the amount.');
    }
    // A pristine field takes the server's amount again at the next load; a dirty one would keep
    // the old entry.
    this.form.markAsPristine();
    this.toasts.success("You've successfully withdrawn all money!", '', { timeOut: 3000 });
  }

  private load(): void {
    // Only the final value counts, once the request completes. The order matters: with
    // takeUntilDestroyed before last(), closing the view during a request would end in an error
    // for an empty stream.
    this.registers
      .get(this.cashRegisterId() ?? '', { include: ['employee'] })
      .pipe(last(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (register) => {
          this.register.set(register);
          // Setting the value from code leaves the field pristine, so each load may replace it
          // until the user types.
          const { initial_amount: left } = this.form.controls;
          // What the user has typed by now stays.
          if (left.pristine) left.setValue(register.attributes.initial_amount);
          // The button is blocked: the field says why.
          if (left.invalid) left.markAsTouched();
          this.frames.hideLoader();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // A failed reload leaves the register on screen as it was; only a view that never got
          // one closes.
          if (!this.register()) this.close();
        },
      });
  }
}
