/*
 * Serves the desktop page of the taxes and its texts. `TaxDefaultsComponent` is standalone and
 * therefore imported, while the list is declared.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { TaxDefaultsComponent } from '../tax-defaults.component';
import { TaxListComponent } from './tax-list.component';

/**
 * An empty path is a prefix of any address; `full` limits the match to the bare path of the
 * parent.
 */
const routes: Routes = [{ path: '', pathMatch: 'full', component: TaxListComponent, data: { title: 'Taxes' } }];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule, TaxDefaultsComponent],
  declarations: [TaxListComponent],
  providers: [translationForChild('taxes', LayoutEnum.desktop)],
})
export class TaxesModule {}
