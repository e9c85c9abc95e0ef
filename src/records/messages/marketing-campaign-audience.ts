/*
 * Describes a campaign's audience with its approximate price and quantity and the time of sending,
 * and gives the service for the "marketing-campaign-audiences" resource.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';

export class MarketingCampaignAudience extends BaseResource {
  /**
   * The casts widen the types beyond the starting values, so code reading them must handle each
   * listed type.
   */
  override attributes = {
    approximate_price: true as boolean | number | string,
    approximate_quantity: '' as string | number,
    sent_at: '' as string | null,
  };
}

@Injectable({ providedIn: 'root' })
export class MarketingCampaignAudiencesService extends BaseService<MarketingCampaignAudience> {
  constructor() {
    super('marketing-campaign-audiences', MarketingCampaignAudience);
  }
}
