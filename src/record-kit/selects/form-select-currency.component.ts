/*
 * Offers currencies in a form select, each shown by name with its code in brackets. The request
 * takes no filter, and the base class handles loading and the options.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { CurrenciesService, type Currency } from '../../records/currency';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** All currencies. */
@Component({
  selector: 'vn-form-select-currency',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectCurrencyComponent extends RecordSelect<Currency> {
  override readonly label = input<string | false>('Currency');

  private readonly service = inject(CurrenciesService);

  constructor() {
    super('vn-form-select-currency');
  }

  protected override request(): Observable<Answer<Currency>> {
    // The request depends on nothing in the component, so its parameters are the same on each
    // load. It asks for a single page of up to 999 records.
    return this.service.all({ page: { number: 1, size: 999 }, ttl: 3600, store_cache_method: 'compact' });
  }

  protected override labelOf({ attributes }: Currency): string {
    // A currency named Euro with code EUR reads "Euro (EUR)".
    return `${attributes.name} (${attributes.code})`;
  }
}
