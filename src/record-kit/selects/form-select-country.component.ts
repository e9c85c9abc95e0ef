/*
 * Offers countries in a form select, in the order of their names. The class supplies the request
 * and the label, and the base class turns the answer into options. No business or active filter
 * applies, so the request is the same for each business.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { CountriesService, type Country } from '../../records/country';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** All countries. */
@Component({
  selector: 'vn-form-select-country',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectCountryComponent extends RecordSelect<Country> {
  override readonly label = input<string | false>('Country');

  private readonly service = inject(CountriesService);

  constructor() {
    super('vn-form-select-country');
  }

  protected override request(): Observable<Answer<Country>> {
    return this.service.all({
      sort: ['name'],
      page: { number: 1, size: 999 },
      ttl: 3600,
      store_cache_method: 'compact',
    });
  }

  protected override labelOf(country: Country): string {
    return country.getNameWithFlag();
  }
}
