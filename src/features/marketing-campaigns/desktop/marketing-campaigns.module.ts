/*
 * Puts together the desktop section for marketing campaigns: its route, the list page, the shared
 * campaign components and the translations for this layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { CampaignPiecesModule } from '../campaign-pieces.module';
import { ListComponent } from './list.component';

/**
 * Relative to wherever the module is mounted. The empty path needs `full`, since as a prefix it
 * would match every address.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: ListComponent, data: { title: 'Marketing campaign' } },
];

@NgModule({
  imports: [CampaignPiecesModule, LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [ListComponent],
  providers: [translationForChild('marketing-campaigns', LayoutEnum.desktop)],
})
export class MarketingCampaignsModule {}
