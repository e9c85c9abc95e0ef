import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../ui/filters/filter.service';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import { toOne } from './json-api/relationships';
import { injectLaterSession } from './later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from './list-filters';

export class Tax extends BaseResource {
  override attributes = {
    name: '',
    /** Percent. */
    rate: '' as string | number,
    active: true,
    deleted_at: '' as string | null,
  };
  override relationships = { business: toOne<Business>() };
}

@Injectable({ providedIn: 'root' })
export class TaxesService extends BaseService<Tax> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('taxes', Tax);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([new CurrentBusinessFilter(this.session), threeWayFilter('Active'), onlyDeletedFilter()]);
  }

  openForm(taxId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('TaxesModule', 'FormComponent'),
      inputs: { taxId },
      options: centred('md'),
    });
  }

  /** How the business applies its taxes. */
  openBusinessTaxes(businessId: string | null = null): Promise<void> {
    return this.dialogs.open({
      screen: comingScreen('TaxesModule', 'FormBusinessTaxesComponent'),
      inputs: { businessId },
      options: centred('md'),
    });
  }
}
