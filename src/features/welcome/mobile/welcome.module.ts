/*
 * Bundles the phone's two welcome screens with their routes: the bare address shows the greeting,
 * and get-started the introduction that its first button leads to.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { GetStartedComponent } from '../get-started/get-started.component';
import { GetStartedPageComponent } from './get-started-page.component';
import { WelcomeComponent } from './welcome.component';

/**
 * An empty path is a prefix of every address, so the full match keeps the greeting to the bare
 * one.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: WelcomeComponent, data: { title: 'Welcome' } },
  { path: 'get-started', pathMatch: 'full', component: GetStartedPageComponent, data: { title: 'Welcome' } },
];

/**
 * The declared screens are not standalone and can use in their templates only what is imported
 * here.
 */
@NgModule({
  imports: [GetStartedComponent, LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [GetStartedPageComponent, WelcomeComponent],
  providers: [translationForChild('welcome', LayoutEnum.mobile)],
})
export class WelcomeModule {}
