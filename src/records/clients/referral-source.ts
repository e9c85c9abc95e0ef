/*
 * Defines the record for such a source and gives its screens what they need: the filters of the
 * list and the dialog with the form. The service keeps no list or selection of its own, so the
 * filters live in the `FilterService` that a caller hands in.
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

/** How a client heard of the business. */
export class ReferralSource extends BaseResource {
  override attributes = { name: '', color: '', order_index: 0, deleted_at: '' as string | null, active: true };
  override relationships = { business: toOne<Business>() };
}

/** Its dialog comes with it: where the feature is loaded, it opens at once. */
const phoneReferralSources = () => import('../../features/referral-source/mobile/referral-source.module');

@Injectable({ providedIn: 'root' })
export class ReferralSourcesService extends BaseService<ReferralSource> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('referral-sources', ReferralSource);
  }

  setupFilters(filterService: FilterService): void {
    // The session is passed as a function, which lets the filter read the business when it needs
    // it. `init` gets neither sort options nor a key for saving, so its defaults apply to these.
    filterService.init([new CurrentBusinessFilter(this.session), threeWayFilter(), onlyDeletedFilter()]);
  }

  /**
   * Called without an argument, it hands the form a null id, so there is no existing source to
   * edit.
   */
  openForm(referralSourceId: string | null = null): Promise<void> {
    return this.dialogs.open({
      modules: [phoneReferralSources],
      screen: () => phoneReferralSources().then(({ FormComponent }) => FormComponent),
      inputs: { referralSourceId },
      options: centred('md'),
    });
  }
}
