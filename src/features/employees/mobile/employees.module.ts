/*
 * Gathers the phone screens for employees into one Angular module that can be loaded on demand.
 * The list and the view of one employee are reached through routes. The employee form and the
 * choice of permissions have no route: they open as dialogs, so their classes are exported beside
 * the module, and one dynamic import gives an opener both the class and the module that declares
 * it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../../kit/lists/load-again.component';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DetailCardComponent, DetailComponent } from '../../clients/shared/detail-card';
import { PictureFieldComponent } from '../../clients/shared/picture-field';
import { MissingPermissionsComponent } from '../permissions/missing-permissions.component';
import { PermissionGroupComponent } from '../permissions/permission-group.component';
import { EmployeeListComponent } from './employee-list.component';
import { EmployeeLocationsComponent } from './employee-locations.component';
import { EmployeeViewComponent } from './employee-view.component';
import { FormComponent } from './form.component';
import { PermissionsComponent } from './permissions.component';

// What the openers of dialogs ask for.
export { FormComponent } from './form.component';
export { PermissionsComponent } from './permissions.component';

/**
 * Paths are relative to wherever this module is mounted. `pathMatch: 'full'` keeps the empty path
 * from matching in front of `view/:id`.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: EmployeeListComponent, data: { title: 'Employees' } },
  { path: 'view/:id', component: EmployeeViewComponent, data: { title: 'View employee' } },
];

/**
 * Standalone components belong in `imports`, those with `standalone: false` in `declarations`;
 * Angular rejects either in the wrong list.
 */
@NgModule({
  imports: [
    DetailCardComponent,
    DetailComponent,
    LazyTranslationModule,
    LoadAgainComponent,
    MissingPermissionsComponent,
    PermissionGroupComponent,
    PictureFieldComponent,
    RouterModule.forChild(routes),
    SharedModule,
  ],
  declarations: [
    EmployeeListComponent,
    EmployeeLocationsComponent,
    EmployeeViewComponent,
    FormComponent,
    PermissionsComponent,
  ],
  providers: [translationForChild('employees', LayoutEnum.mobile)],
})
export class EmployeesModule {}
