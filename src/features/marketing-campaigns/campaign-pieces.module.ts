/*
 * Bundles the components for a campaign's price and status, so that a module gets them with one
 * import.
 */
import { NgModule } from '@angular/core';
import { SharedModule } from '../../record-kit/shared.module';
import { MarketingCampaignPriceLoaderComponent } from './list/campaign-price-loader.component';
import { MarketingCampaignPriceComponent } from './list/campaign-price.component';
import { MarketingCampaignStatusComponent } from './list/campaign-status.component';

/**
 * Declared and exported from the same list: a component added here is available to importing
 * modules at once.
 */
const pieces = [
  MarketingCampaignPriceComponent,
  MarketingCampaignPriceLoaderComponent,
  MarketingCampaignStatusComponent,
];

/** What the pages of both layouts place. */
@NgModule({ imports: [SharedModule], declarations: pieces, exports: pieces })
export class CampaignPiecesModule {}
