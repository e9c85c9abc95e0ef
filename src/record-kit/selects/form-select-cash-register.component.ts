/*
 * Offers cash registers in a form select, narrowed by the base class's active filter and labelled
 * with their names. Unlike the selects that take their options straight from the base class, this
 * one replaces them with the result of withHeldRecords().
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { CashRegistersService, type CashRegister } from '../../records/sales/cash-register';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active cash registers of the business. */
@Component({
  selector: 'vn-form-select-cash-register',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectCashRegisterComponent extends RecordSelect<CashRegister> {
  override readonly label = input<string | false>('Cash registers');
  override readonly defaultOptionText = input('Please select cash register');
  /**
   * Field initialisers run after super() has returned, so the base class is fully constructed when
   * withHeldRecords() is called here.
   */
  override readonly options = this.withHeldRecords(true);

  private readonly service = inject(CashRegistersService);

  constructor() {
    super('vn-form-select-cash-register');
  }

  protected override request(): Observable<Answer<CashRegister>> {
    // The filter is built anew on each request. No ttl or cache method is passed, so the service's
    // own defaults apply.
    return this.service.all({ remotefilter: this.activeOnes(), page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: CashRegister): string {
    return attributes.name;
  }
}
