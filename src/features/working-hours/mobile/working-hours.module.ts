import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { FormComponent } from '../blocked-time/form.component';

// What the openers of dialogs ask for.
export { FormComponent } from '../blocked-time/form.component';

/** Has no pages: on phones every schedule is a dialog. */
@NgModule({
  declarations: [FormComponent],
  imports: [LazyTranslationModule, SharedModule],
  providers: [translationForChild('working-hours', LayoutEnum.mobile)],
})
export class WorkingHoursModule {}
