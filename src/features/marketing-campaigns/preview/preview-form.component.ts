import { ChangeDetectionStrategy, Component, computed, inject, model, type OnInit } from '@angular/core';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import type { RecordForm } from '../../../kit/forms/record-form';
import type { MarketingCampaign } from '../../../records/messages/marketing-campaign';
import { AudienceReach } from '../audience/audience-reach.service';

/** A campaign as its clients will get it. One that was not sent yet is saved from here, once its reach was seen. */
@Component({
  selector: 'app-preview-form',
  standalone: false,
  templateUrl: './preview-form.component.html',
  styleUrl: './preview-form.component.css',
  providers: [AudienceReach],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreviewFormComponent extends BaseModal implements OnInit {
  readonly marketingCampaign = model.required<MarketingCampaign>();
  /** Where it was filled in, and what saves it. None for one that was sent. */
  readonly form = model<RecordForm<MarketingCampaign> | null>(null);

  protected readonly formats = DateFormats;
  protected readonly reach = inject(AudienceReach);
  protected readonly channel = computed(() => this.marketingCampaign().relationships.notificationChannel.data);

  ngOnInit(): void {
    const { attributes } = this.marketingCampaign();
    if (!this.marketingCampaign().isSent()) this.reach.load(attributes.audience_filter, this.channel()?.id ?? '');
  }
}
