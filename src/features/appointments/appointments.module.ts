import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../ui/shared.module';

/** Has no pages: `AppointmentsService` opens its dialogs, which look alike in both layouts. */
@NgModule({
  declarations: [
    // One a line, in the order of the alphabet.
  ],
  imports: [LazyTranslationModule, SharedModule],
  providers: [translationForChild('appointments', LayoutEnum.mobile)],
})
export class AppointmentsModule {}
