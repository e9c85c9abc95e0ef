import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { roundMoney, type Amount } from '../../core/money/money';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { Attempt } from '../../kit/forms/attempt';
import { CashRegisterLogsService, type CashRegisterLog } from '../../records/sales/cash-register-log';
import { CashRegistersService, type CashRegister } from '../../records/sales/cash-register';

/** Takes the money out of a register, once however often an answer gets lost. Belongs to one open view. */
@Injectable()
export class WithdrawalService {
  private readonly logs = inject(CashRegisterLogsService);
  private readonly registers = inject(CashRegistersService);
  private unsure?: Attempt<CashRegisterLog>;

  async withdraw(register: CashRegister, left: Amount): Promise<void> {
    if (!(await this.unsure?.findId())) await this.send(register, left);
    this.unsure = undefined;
    // The server has changed the register too.
    this.registers.markStale();
  }

  private async send(register: CashRegister, left: Amount): Promise<void> {
    const log = this.logs.new();
    log.attributes.initial_amount = roundMoney(left);
    log.relationships.cashRegister.data = register;
    const attempt = await Attempt.begin(log, this.logs, this.unsure);
    await lastValueFrom(log.save()).catch((err: unknown) => {
      if (isAnswerLost(err)) this.unsure = attempt;
      throw err;
    });
  }
}
