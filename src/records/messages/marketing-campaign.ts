import { HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { FilterService } from '../../kit/filters/filter.service';
import { KeywordsFilter } from '../../kit/filters/keywords.filter';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { RecordForm } from '../../kit/forms/record-form';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, NotificationChannelFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { NotificationChannel } from './notification-channel';

export interface AudienceRow {
  field: string | null;
  operator: string | null;
  value: unknown;
}

/** Groups of rows: somebody who matches all rows of one group is meant. */
export interface AudienceFilter {
  logic: 'or';
  filters: { logic: 'and'; filters: AudienceRow[] }[];
}

export interface AudienceEstimation {
  data: {
    /** How many clients match. */
    estimation: number;
    /** How many could be reached at all. */
    all: number;
  };
}

/** What the audience form closes with. */
export interface ChosenAudience {
  audience_filter: AudienceFilter;
  estimationData: AudienceEstimation['data'] | null;
}

/** A message that goes once to chosen clients. */
export class MarketingCampaign extends BaseResource {
  override attributes = {
    name: '',
    /** Clock digits of the business, marked as UTC. */
    send_at: '',
    audience_filter: { filters: [], logic: 'or' } as AudienceFilter,
    /**
     * Its fields follow the channel: `title` and `body` for "fcm", `transliterate` and `text` for "sms", `subject`,
     * `greeting` and `body` for "mail".
     */
    template: '' as Record<string, unknown> | '',
    active: true,
    sent_at: '' as string | null,
    created_at: '',
    updated_at: '',
    deleted_at: '' as string | null,
    review_status: '' as 'waiting' | 'in_review' | 'published' | 'rejected' | '',
    /** Why it was rejected. */
    review_note: '' as string | null,
    /** Empty until the server has worked them out. */
    approximate_price: '' as string | number | null,
    approximate_quantity: '' as string | number | null,
  };
  override relationships = {
    notificationChannel: toOne<NotificationChannel>(),
    business: toOne<Business>(),
  };

  isSent(): boolean {
    return !!this.attributes.sent_at;
  }
}

/** Their screens come with it: where the feature is loaded, a dialog opens at once. */
const phoneCampaigns = () => import('../../features/marketing-campaigns/mobile/marketing-campaigns.module');

@Injectable({ providedIn: 'root' })
export class MarketingCampaignService extends BaseService<MarketingCampaign> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();

  constructor() {
    super('marketing-campaigns', MarketingCampaign);
  }

  setupFilters(filterService: FilterService): void {
    filterService.init([
      new KeywordsFilter().setQuickFilter(false),
      new CurrentBusinessFilter(this.session),
      threeWayFilter('Show'),
      new NotificationChannelFilter(),
    ]);
  }

  protected override newestLike({
    relationships,
  }: MarketingCampaign): Observable<{ data: readonly MarketingCampaign[] }> {
    return this.all({
      include: ['notificationChannel'],
      remotefilter: { business_id: relationships.business.data?.id },
    });
  }

  getAudienceEstimation(filter: AudienceFilter, channelId: string): Observable<AudienceEstimation> {
    const params = new HttpParams()
      .set('filters', JSON.stringify(filter))
      .set('business_id', this.session().business()?.id ?? '')
      .set('notification_channel_id', channelId);
    return this.http.get<AudienceEstimation>('v1/marketing-campaigns/audience-estimation', { params });
  }

  /** Asks for the channel of a new campaign, whose form then opens. */
  openNotificationChannelsForm(): Promise<void> {
    return this.dialogs.open({
      modules: [phoneCampaigns],
      screen: () => phoneCampaigns().then(({ NotificationChannelsFormComponent }) => NotificationChannelsFormComponent),
      options: centred('md'),
    });
  }

  openForm(channel: NotificationChannel, marketingCampaign: MarketingCampaign = this.new()): Promise<null> {
    return this.dialogs.open({
      modules: [phoneCampaigns],
      screen: () => phoneCampaigns().then(({ FormComponent }) => FormComponent),
      inputs: { channel, marketingCampaign },
      options: centred('md'),
    });
  }

  openAudienceForm(query: AudienceFilter | null, channel: NotificationChannel): Promise<ChosenAudience> {
    return this.dialogs.open({
      modules: [phoneCampaigns],
      screen: () => phoneCampaigns().then(({ AudienceFormComponent }) => AudienceFormComponent),
      inputs: { query, channel },
      options: centred('lg'),
    });
  }

  /** `marketingCampaign` was sent, or is as filled in: then `form` saves it. */
  openPreviewForm(
    marketingCampaign: MarketingCampaign,
    form: RecordForm<MarketingCampaign> | null = null,
  ): Promise<void> {
    return this.dialogs.open({
      modules: [phoneCampaigns],
      screen: () => phoneCampaigns().then(({ PreviewFormComponent }) => PreviewFormComponent),
      inputs: { marketingCampaign, form },
      options: centred('md'),
    });
  }

  /** Tells that the campaign waits for a review. */
  openReviewForm(): Promise<void> {
    return this.dialogs.open({
      modules: [phoneCampaigns],
      screen: () => phoneCampaigns().then(({ ReviewFormComponent }) => ReviewFormComponent),
      options: centred('md'),
    });
  }
}
