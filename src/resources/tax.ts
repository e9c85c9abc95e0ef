/*
 * Models a tax of a business and supplies the service that handles taxes and opens two dialogs:
 * one about a single tax, the other about a business's tax settings.
 */
import { inject, Injectable } from '@angular/core';
import { BaseResource } from './base-resource';
import { BaseService } from './base-service';
import type { Business } from './business';
import { comingScreen } from './coming-screen';
import { centred, DialogOpener } from './dialog-opener';
import { toOne } from './json-api/relationships';

export class Tax extends BaseResource {
  /**
   * `rate` may arrive as text, and as a percentage it must be divided by 100 before multiplying:
   * 20 on an amount of 50 is 10.
   */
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

  constructor() {
    super('taxes', Tax);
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
    // Expects the id of a business, not of a tax; both are strings, so the compiler would not
    // notice a mix-up.
    return this.dialogs.open({
      screen: comingScreen('TaxesModule', 'FormBusinessTaxesComponent'),
      inputs: { businessId },
      options: centred('md'),
    });
  }
}
