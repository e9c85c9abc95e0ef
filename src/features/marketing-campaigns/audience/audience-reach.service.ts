import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Subscription } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { isSame } from '../../../json-api/values';
import {
  MarketingCampaignService,
  type AudienceEstimation,
  type AudienceFilter,
} from '../../../records/messages/marketing-campaign';

/** How many clients the rules reach. Each dialog has one of its own. */
@Injectable()
export class AudienceReach {
  /** Null while it is not known: a number for other rules would be worse than none. */
  readonly estimationData = signal<AudienceEstimation['data'] | null>(null);
  readonly loading = signal(false);
  readonly hasFailed = signal(false);

  private readonly logger = new Logger('AudienceReach');
  private readonly campaigns = inject(MarketingCampaignService);
  private running = Subscription.EMPTY;
  private asked?: { rules: AudienceFilter; channelId: string };

  constructor() {
    inject(DestroyRef).onDestroy(() => this.running.unsubscribe());
  }

  /** Asks the server unless it knows the answer. The newest rules alone count. */
  load(rules: AudienceFilter, channelId: string): void {
    if (isSame(this.asked, { rules, channelId })) return;
    this.asked = { rules, channelId };
    this.running.unsubscribe();
    this.loading.set(true);
    this.hasFailed.set(false);
    this.running = this.campaigns.getAudienceEstimation(rules, channelId).subscribe({
      next: ({ data }) => this.end(data),
      error: (err: unknown) => {
        this.logger.error('err', err);
        this.hasFailed.set(true);
        this.end(null);
      },
    });
  }

  /** After a failure. */
  loadAgain(): void {
    const asked = this.asked;
    this.asked = undefined;
    if (asked) this.load(asked.rules, asked.channelId);
  }

  private end(data: AudienceEstimation['data'] | null): void {
    this.estimationData.set(data);
    this.loading.set(false);
  }
}
