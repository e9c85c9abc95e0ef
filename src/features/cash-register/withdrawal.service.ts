import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { roundMoney, toCents, type Amount } from '../../core/money/money';
import { ask } from '../../json-api/guarding';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { Attempt } from '../../kit/forms/attempt';
import { Doubt } from '../../kit/forms/doubt';
import { CashRegisterLogsService, type CashRegisterLog } from '../../records/sales/cash-register-log';
import { CashRegistersService, type CashRegister } from '../../records/sales/cash-register';
import { withdrawnAmount } from './balance';

/** A withdrawal whose answer got lost. */
interface UnsureWithdrawal {
  attempt: Attempt<CashRegisterLog>;
  register: CashRegister;
  left: Amount;
}

/** Takes the money out of a register, once however often an answer gets lost. Belongs to one open view. */
@Injectable()
export class WithdrawalService {
  private readonly logs = inject(CashRegisterLogsService);
  private readonly registers = inject(CashRegistersService);
  private readonly doubt = new Doubt();
  private unsure?: UnsureWithdrawal;

  /**
   * `register` is the one that the user saw: the server takes out what is more than `left`, however much that is. Resolves
   * with false, and sends nothing, when the register holds another sum by now.
   */
  async withdraw(register: CashRegister, left: Amount): Promise<boolean> {
    try {
      if (await this.isDone(register, left)) return true;
      const { attributes } = (await ask(() => this.registers.get(register.id))) ?? register;
      if (toCents(attributes.balance) !== toCents(register.attributes.balance)) return false;
      // A log of nothing would only repeat what an earlier press has done.
      const isDone = [attributes.balance, attributes.initial_amount].every((sum) => toCents(sum) === toCents(left));
      if (!isDone) await this.send(register, left);
      return true;
    } finally {
      // Also after a failure: the answer may be lost, and the money taken out.
      this.registers.markStale();
    }
  }

  /** Whether the withdrawal whose answer got lost has done what is wanted now. */
  private async isDone(register: CashRegister, left: Amount): Promise<boolean> {
    const { unsure } = this;
    if (!unsure) return false;
    const { found, mayHaveArrived } = await unsure.attempt.find();
    if (mayHaveArrived) await this.doubt.tell();
    if (!found) return false;
    this.unsure = undefined;
    const isSameWish = unsure.register === register || withdrawnAmount(register.attributes.balance, left) === 0;
    return isSameWish && toCents(unsure.left) === toCents(left);
  }

  private async send(register: CashRegister, left: Amount): Promise<void> {
    const log = this.logs.new();
    log.attributes.initial_amount = roundMoney(left);
    log.relationships.cashRegister.data = register;
    const attempt = await Attempt.begin(log, this.logs, this.unsure?.attempt);
    await lastValueFrom(log.save()).catch((err: unknown) => {
      if (isAnswerLost(err)) {
        this.unsure = { attempt, register, left };
        this.doubt.begin();
      }
      throw err;
    });
    this.unsure = undefined;
  }
}
