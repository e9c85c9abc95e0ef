/*
 * Ties the list, the boxes and the dialogs of online booking into one Angular module. The list of
 * locations is the only route; the dialogs have none, and are exported above the module for the
 * code that opens them.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../kit/lists/load-again.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { GoogleWordComponent } from './integrations/google-word.component';
import { IntegrationComponent } from './integrations/integration.component';
import { ListComponent } from './locations/list.component';
import { LocationBoxComponent } from './locations/location-box.component';
import { FormComponent } from './settings/form.component';
import { LinkFieldComponent } from './share/link-field.component';
import { QrFormComponent } from './share/qr-form.component';

// What the openers of the dialogs ask for.
export { IntegrationComponent } from './integrations/integration.component';
export { FormComponent } from './settings/form.component';
export { QrFormComponent } from './share/qr-form.component';

/**
 * With `full`, the list shows only at the very address where the module is mounted; a longer path
 * matches nothing here.
 */
const routes: Routes = [{ path: '', pathMatch: 'full', component: ListComponent, data: { title: 'Online booking' } }];

/**
 * Components marked `standalone: false` must be declared, and in one module only.
 * `GoogleWordComponent` stands alone, so it is imported instead.
 */
@NgModule({
  imports: [
    GoogleWordComponent,
    LazyTranslationModule,
    LoadAgainComponent,
    RouterModule.forChild(routes),
    SharedModule,
  ],
  declarations: [
    FormComponent,
    IntegrationComponent,
    LinkFieldComponent,
    ListComponent,
    LocationBoxComponent,
    QrFormComponent,
  ],
  providers: [translationForChild('client-application', LayoutEnum.mobile)],
})
export class ClientApplicationModule {}
