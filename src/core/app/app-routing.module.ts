/*
 * Sets up the root routes, with development pages that are loaded on demand and exist only outside
 * production.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { environment } from '../environment/environment';
import { StartComponent } from './start.component';

const developerPages: Routes = [
  {
    path: 'development',
    loadChildren: () =>
      import('../../features/development/development.module').then(({ DevelopmentModule }) => DevelopmentModule),
  },
];

/**
 * The first match wins, so "**" must stay last: routes after it would never be reached.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: StartComponent },
  ...(environment.production ? [] : developerPages),
  { path: '**', redirectTo: '' },
];

@NgModule({
  imports: [RouterModule.forRoot(routes)],
  exports: [RouterModule],
})
export class AppRoutingModule {}
