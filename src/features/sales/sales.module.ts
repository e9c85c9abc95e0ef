import { NgModule } from '@angular/core';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { SumLineComponent } from '../../kit/basics/sum-line/sum-line.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { CompleteComponent } from './complete/complete.component';
import { FormComponent } from './form/form.component';
import { SaleItemComponent } from './form/sale-item.component';
import { SalesItemFormComponent } from './items/item-form.component';
import { ItemKindComponent } from './items/item-kind.component';
import { SearchSalesServiceItemFormComponent } from './items/service-item.component';
import { TipsFormComponent } from './tips/tips-form.component';

// What the openers of dialogs ask for.
export { FormComponent } from './form/form.component';
export { SalesItemFormComponent } from './items/item-form.component';
export { SearchSalesServiceItemFormComponent } from './items/service-item.component';
export { TipsFormComponent } from './tips/tips-form.component';

/** Has no pages: `SalesService` opens its dialogs, which look alike in both layouts. */
@NgModule({
  declarations: [
    CompleteComponent,
    FormComponent,
    ItemKindComponent,
    SalesItemFormComponent,
    SearchSalesServiceItemFormComponent,
    TipsFormComponent,
  ],
  imports: [LazyTranslationModule, SaleItemComponent, SharedModule, SumLineComponent],
  providers: [translationForChild('sales', LayoutEnum.mobile)],
})
export class SalesModule {}
