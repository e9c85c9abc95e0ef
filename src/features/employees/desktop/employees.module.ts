/*
 * Bundles the desktop screens of the employees into one module: the list at the empty path, the
 * profile under `view/:id`, and the dialogs, which are declared here but have no route. The dialog
 * classes are exported from the file as well, so that whoever imports it can reach them.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { PictureFieldComponent } from '../../clients/shared/picture-field';
import { MissingPermissionsComponent } from '../permissions/missing-permissions.component';
import { PermissionGroupComponent } from '../permissions/permission-group.component';
import { TickComponent } from '../permissions/tick.component';
import { DesktopEmployeeListComponent } from './employee-list.component';
import { DesktopEmployeeViewComponent } from './employee-view.component';
import { FormComponent } from './form.component';
import { PermissionsFormComponent } from './permissions-form.component';

// What the openers of dialogs ask for.
export { FormComponent } from './form.component';
export { PermissionsFormComponent } from './permissions-form.component';

/**
 * An empty path is a prefix of every address, so without `pathMatch: 'full'` the list would also
 * be matched for `view/:id`. The parameter has to be called `id`, as `EmployeeProfile` reads it by
 * that name.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopEmployeeListComponent, data: { title: 'Employees' } },
  { path: 'view/:id', component: DesktopEmployeeViewComponent, data: { title: 'View Employee' } },
];

/**
 * The declared components are not standalone and find the elements and pipes of their templates
 * through these imports.
 */
@NgModule({
  imports: [
    LazyTranslationModule,
    MissingPermissionsComponent,
    PermissionGroupComponent,
    PictureFieldComponent,
    RouterModule.forChild(routes),
    SharedModule,
    TickComponent,
  ],
  declarations: [DesktopEmployeeListComponent, DesktopEmployeeViewComponent, FormComponent, PermissionsFormComponent],
  providers: [translationForChild('employees', LayoutEnum.desktop)],
})
export class EmployeesModule {}
