import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';

/** Has no pages: it brings the texts of the About dialog. */
@NgModule({
  imports: [LazyTranslationModule],
  providers: [translationForChild('support', LayoutEnum.desktop)],
})
export class SupportModule {}
