/*
 * Bundles the two commission pages, settings and payouts, with the dialogs and parts they are
 * built from. The routes choose the page, while the dialog components are exported from here so
 * that code outside can open them. The components are not standalone, so their templates can use
 * only what is declared or imported here.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../kit/lists/load-again.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { FormComponent } from './form.component';
import { BalanceComponent } from './payouts/balance.component';
import { PayFormComponent } from './payouts/pay-form.component';
import { PayComponent } from './payouts/pay.component';
import { CommissionRowComponent } from './settings/commission-row.component';
import { CommissionSettingsComponent } from './settings/commission-settings.component';
import { ExclusionSwitchesComponent } from './settings/exclusion-switches.component';
import { ServiceCommissionsComponent } from './settings/service-commissions.component';

// What the openers of dialogs ask for.
export { FormComponent } from './form.component';
export { PayFormComponent } from './payouts/pay-form.component';

/**
 * With a full match a longer address such as 'settings/7' does not open the page. These paths are
 * relative to the place where the module is mounted.
 */
const routes: Routes = [
  {
    path: 'settings',
    pathMatch: 'full',
    component: CommissionSettingsComponent,
    data: { title: 'Commission settings' },
  },
  { path: 'pay', pathMatch: 'full', component: PayComponent, data: { title: 'Commissions pay' } },
];

/** Both layouts use the phone texts. */
@NgModule({
  declarations: [
    BalanceComponent,
    CommissionRowComponent,
    CommissionSettingsComponent,
    ExclusionSwitchesComponent,
    FormComponent,
    PayComponent,
    PayFormComponent,
    ServiceCommissionsComponent,
  ],
  imports: [LazyTranslationModule, LoadAgainComponent, RouterModule.forChild(routes), SharedModule],
  providers: [translationForChild('commissions', LayoutEnum.mobile)],
})
export class CommissionsModule {}
