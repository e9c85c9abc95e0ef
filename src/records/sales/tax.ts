/*
 * Holds a tax and the service that filters the list of taxes and opens two dialogs: one for a
 * single tax and one for the way a business applies them. Both dialogs come from the same lazily
 * imported module and differ in the component and the id they get.
 */
import { inject, Injectable } from '@angular/core';
import type { FilterService } from '../../kit/filters/filter.service';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';

export class Tax extends BaseResource {
  /**
   * The rate may be text, a number or null, so convert it before calculating: Number('7.5') is
   * 7.5, but Number('') and Number(null) are both 0.
   */
  override attributes = {
    name: '',
    /** Percent. */
    rate: '' as string | number | null,
    active: true,
    deleted_at: '' as string | null,
  };
  override relationships = { business: toOne<Business>() };
}

/** Its dialogs come with it: where the feature is loaded, they open at once. */
const taxes = () => import('../../features/taxes/mobile/taxes.module');

@Injectable({ providedIn: 'root' })
export class TaxesService extends BaseService<Tax> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('taxes', Tax);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([new CurrentBusinessFilter(this.session), threeWayFilter(), onlyDeletedFilter()]);
  }

  openForm(taxId: string | null = null): Promise<void> {
    // The dialog's promise is returned as it is, so a rejection reaches the caller.
    return this.dialogs.open({
      modules: [taxes],
      screen: () => taxes().then(({ FormComponent }) => FormComponent),
      inputs: { taxId },
      options: centred('md'),
    });
  }

  /** How the business applies its taxes. */
  openBusinessTaxes(businessId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [taxes],
      // After either dialog has been opened the module is loaded, and the other one needs no
      // second download.
      screen: () => taxes().then(({ FormBusinessTaxesComponent }) => FormBusinessTaxesComponent),
      inputs: { businessId },
      options: centred('md'),
    });
  }
}
