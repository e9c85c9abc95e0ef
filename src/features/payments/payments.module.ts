import { NgModule } from '@angular/core';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { SumLineComponent } from '../../kit/basics/sum-line/sum-line.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { ExpenseFormComponent } from './expense-form.component';
import { PaymentFormComponent } from './payment-form.component';

// What the openers of dialogs ask for.
export { ExpenseFormComponent } from './expense-form.component';
export { PaymentFormComponent } from './payment-form.component';

/** Has no pages: `PaymentsService` opens its dialogs, which look alike in both layouts. */
@NgModule({
  declarations: [ExpenseFormComponent, PaymentFormComponent],
  imports: [LazyTranslationModule, SharedModule, SumLineComponent],
  providers: [translationForChild('payments', LayoutEnum.mobile)],
})
export class PaymentsModule {}
