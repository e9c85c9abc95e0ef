/*
 * Binds the desktop ticket list to the empty path and supplies the modules and translations its
 * template needs.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DesktopTicketsListComponent } from './desktop-tickets-list.component';

/**
 * An empty path is a prefix of every address, so 'full' limits the route to addresses with nothing
 * left to match.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopTicketsListComponent, data: { title: 'Tickets' } },
];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [DesktopTicketsListComponent],
  providers: [translationForChild('tickets', LayoutEnum.desktop)],
})
export class TicketsModule {}
