import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { clockTime, dayOf, timeOf, today } from '../../../core/time/plain-time';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import { changedPart } from '../../../json-api/saving/changed-part';
import { copyValue } from '../../../json-api/values';
import { RecordForm, type FormOutcome } from '../../../kit/forms/record-form';
import { MarketingCampaignService, type MarketingCampaign } from '../../../records/messages/marketing-campaign';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { AudienceReach } from '../audience/audience-reach.service';
import { campaignForm, templateForm } from './campaign-form';

/** Composes a message to many clients. Its preview shows whom it reaches, and only there it is saved. */
@Component({
  selector: 'app-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  providers: [AudienceReach],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<MarketingCampaign> implements OnInit {
  readonly channel = model.required<NotificationChannel>();
  /** One without an id is new. */
  readonly marketingCampaign = model<MarketingCampaign | null>(null);

  override readonly thing = 'marketing campaign';
  protected override readonly logger = new Logger('FormComponent');
  protected override readonly records = inject(MarketingCampaignService);
  protected override readonly form = campaignForm();
  protected readonly reach = inject(AudienceReach);
  protected readonly today = today();
  private readonly business = inject(CurrentSession).business;

  ngOnInit(): void {
    this.form.setControl('template', templateForm(this.channel().attributes.name));
    const id = this.marketingCampaign()?.id;
    if (id) return this.loadDataFromServer(id);
    // The picker by itself would begin with the day in Greenwich, which may be over here.
    this.form.controls.date.setValue(this.today);
    this.getAudience();
  }

  protected async openPreviewForm(): Promise<void> {
    try {
      await this.check();
    } catch {
      // The user has been told.
      return;
    }
    const campaign = this.createRecord();
    this.write(campaign);
    void this.records.openPreviewForm(campaign, this);
  }

  protected async openAudienceForm(): Promise<void> {
    const { audience_filter: rules } = this.form.controls;
    const chosen = await this.records.openAudienceForm(rules.value, this.channel()).catch(() => null);
    if (!chosen) return;
    rules.setValue(chosen.audience_filter);
    rules.markAsDirty();
    this.getAudience();
  }

  /** It may have gone out since the list was loaded. */
  protected override show(campaign: MarketingCampaign): void {
    if (!campaign.isSent()) return super.show(campaign);
    this.close();
    this.records.markStale();
    campaign.relationships.notificationChannel.data = this.channel();
    void this.records.openPreviewForm(campaign);
  }

  protected override fill(campaign: MarketingCampaign): void {
    const { name, active, audience_filter, send_at, template } = copyValue(campaign.attributes);
    this.form.patchValue({ name, active, audience_filter, template: template || {} });
    this.form.patchValue({ date: dayOf(send_at), time: timeOf(send_at) });
    this.getAudience();
  }

  protected override write(campaign: MarketingCampaign): void {
    const { date, time, ...values } = this.form.getRawValue();
    // The digits as chosen: by way of a date, an hour that the clocks skip would move.
    campaign.fillAttributes({ ...values, send_at: clockTime(date ?? '', time ?? '') });
    Object.assign(campaign.attributes, { date, time });
    campaign.relationships.business.data = this.business();
    campaign.relationships.notificationChannel.data = this.channel();
  }

  /** Each save costs a campaign its approval, also one without a change. */
  protected override send(campaign: MarketingCampaign, before?: ResourceObject): Promise<JsonApiDocument> {
    const changed = before && changedPart(before, campaign.toRequest());
    const isUnchanged = changed && !Object.keys({ ...changed.attributes, ...changed.relationships }).length;
    return isUnchanged && !this.wasSent ? Promise.resolve({}) : super.send(campaign, before);
  }

  /** The preview and the choice of a channel close too. */
  protected override async finish(outcome: FormOutcome, answer?: JsonApiDocument): Promise<void> {
    if (outcome === 'deleted') return this.save(null);
    const saved = [answer?.data ?? []].flat()[0];
    if (saved && saved.attributes?.['review_status'] !== 'published') {
      await this.records.openReviewForm().catch(() => undefined);
    }
    this.closeAll();
  }

  private getAudience(): void {
    this.reach.load(this.form.controls.audience_filter.value, this.channel().id);
  }
}
