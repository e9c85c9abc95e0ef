import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';

/** Pages that show every piece of the kit in its states. They exist outside production only. One a line. */
const routes: Routes = [
  { path: 'controls', loadComponent: () => import('./controls.component').then((file) => file.ControlsComponent) },
  {
    path: 'kit/display',
    loadComponent: () => import('./kit-display.component').then((file) => file.KitDisplayComponent),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DevelopmentModule {}
