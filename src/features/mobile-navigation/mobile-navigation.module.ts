/*
 * Routes to the phone's menu and registers its mobile texts.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { LayoutEnum } from '../../styles/style.enums';
import { MobileNavigationComponent } from './mobile-navigation.component';

/**
 * `**` takes whatever path remains; which list is open depends on the `key` query parameter
 * instead. The component is standalone, so the module declares nothing.
 */
const routes: Routes = [{ path: '**', component: MobileNavigationComponent, data: { title: 'Navigation' } }];

/** The phone's menu. Desktops have theirs beside the page. */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes)],
  providers: [translationForChild('mobile-navigation', LayoutEnum.mobile)],
})
export class MobileNavigationModule {}
