/*
 * Gives phones two pages, the ticket list and a single ticket under its id, and declares the form,
 * which has no route of its own. The form and the view are exported again from here, so that code
 * loading this module also gets the classes to open as dialogs.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { pageFrame } from '../../../kit/dialogs/page-frame';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { FormComponent } from '../form.component';
import { ViewComponent } from '../view.component';
import { MobileTicketsListComponent } from './mobile-tickets-list.component';

// What the openers of the dialogs ask for.
export { FormComponent } from '../form.component';
export { ViewComponent } from '../view.component';

/**
 * The parameter has to stay named 'id', because ViewComponent reads it under that name from the
 * route. pageFrame is provided on that route alone, so the list goes without it.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: MobileTicketsListComponent, data: { title: 'Tickets' } },
  { path: ':id', pathMatch: 'full', component: ViewComponent, providers: pageFrame, data: { title: 'View ticket' } },
];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [FormComponent, MobileTicketsListComponent, ViewComponent],
  providers: [translationForChild('tickets', LayoutEnum.mobile)],
})
export class TicketsModule {}
