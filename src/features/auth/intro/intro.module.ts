/*
 * Makes the intro a routed page of its own, with the 'intro' texts for the mobile layout.
 * IntroComponent is not standalone and therefore has to be declared here, while the slider and the
 * swipe hint are standalone and belong in the imports. A piece newly used in the intro's template
 * has to be added to this module, not to the component.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../../styles/style.enums';
import { LanguageSwitcherComponent } from '../../../session/language-switcher/language-switcher.component';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { TranslatePipe } from '../../../core/texts/translator';
import { MobilePageComponent } from '../../../kit/page/mobile-page/mobile-page.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { MobileContentComponent } from '../../../kit/page/mobile-page/mobile-content.component';
import { EmblemSliderComponent } from '../frame/emblem-slider.component';
import { GuestGuard } from '../guest.guard';
import { IntroComponent } from './intro.component';
import { SwipeHintComponent } from './swipe-hint.component';

/**
 * The empty path puts the page at the very address where the module is mounted. For signed-in
 * users the guard refuses before IntroComponent is created, so its constructor and the storage
 * lookup do not run.
 */
const routes: Routes = [{ path: '', component: IntroComponent, canActivate: [GuestGuard], data: { title: 'Intro' } }];

/** Imports its pieces by name: it is the first page that a new visitor sees. */
@NgModule({
  declarations: [IntroComponent],
  imports: [
    EmblemSliderComponent,
    FormButtonComponent,
    LanguageSwitcherComponent,
    LazyTranslationModule,
    MobileContentComponent,
    MobilePageComponent,
    RouterModule.forChild(routes),
    SwipeHintComponent,
    TranslatePipe,
  ],
  providers: [translationForChild('intro', LayoutEnum.mobile)],
})
export class IntroModule {}
