/*
 * Maps the paths of the development pages to standalone components and registers them as child
 * routes. A component's file is fetched by a dynamic import when its route is first needed, so the
 * pages add nothing to the code that loads this module.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';

/** Pages that show every piece of the kit in its states. They exist outside production only. One a line. */
const routes: Routes = [
  { path: 'controls', loadComponent: () => import('./controls.component').then((file) => file.ControlsComponent) },
  {
    path: 'kit/calendar',
    // The callback picks the exported class out of the loaded file, so a class renamed there must
    // be renamed here too.
    loadComponent: () => import('./kit/kit-calendar.component').then((file) => file.KitCalendarComponent),
  },
  {
    path: 'kit/chart',
    loadComponent: () => import('./kit/kit-chart.component').then((file) => file.KitChartComponent),
  },
  {
    path: 'kit/dialogs',
    loadComponent: () => import('./kit/kit-dialogs.component').then((file) => file.KitDialogsComponent),
  },
  {
    path: 'kit/display',
    // This is the page in the kit folder; a file beside this module exports a class with the same
    // name and selector.
    loadComponent: () => import('./kit/kit-display.component').then((file) => file.KitDisplayComponent),
  },
  {
    path: 'kit/filters',
    loadComponent: () => import('./kit/kit-filters.component').then((file) => file.KitFiltersComponent),
  },
  {
    path: 'kit/long-list',
    loadComponent: () => import('./kit/kit-long-list.component').then((file) => file.KitLongListComponent),
  },
  {
    path: 'kit/schedule',
    loadComponent: () => import('./kit/kit-schedule.component').then((file) => file.KitScheduleComponent),
  },
  { path: 'pickers', loadComponent: () => import('./pickers.component').then((file) => file.PickersComponent) },
  {
    path: 'buttons',
    pathMatch: 'full',
    title: 'Buttons',
    loadComponent: () => import('./buttons.component').then((file) => file.ButtonsComponent),
  },
  {
    path: 'cards',
    pathMatch: 'full',
    title: 'Cards',
    loadComponent: () => import('./cards.component').then((file) => file.CardsComponent),
  },
];

/**
 * forChild adds the routes to the router that exists already, without providing a second one.
 */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DevelopmentModule {}
