/*
 * Gives the calendar a single child route: the empty path, matched in full, shows
 * CalendarComponent with the title "Appointments".
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CalendarComponent } from './calendar.component';

const routes: Routes = [{ path: '', pathMatch: 'full', component: CalendarComponent, data: { title: 'Appointments' } }];

@NgModule({ imports: [RouterModule.forChild(routes)], exports: [RouterModule] })
export class CalendarRoutingModule {}
