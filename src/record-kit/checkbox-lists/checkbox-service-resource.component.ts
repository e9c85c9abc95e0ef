import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../core/i18n/translator';
import type { Resource } from '../../resources/resource';
import { BaseCheckboxResourceList } from '../checkbox-list/base-checkbox-resource-list';
import { FormCheckboxListComponent } from '../checkbox-list/form-checkbox-list.component';

/** The rooms and chairs in which a service can be done. */
@Component({
  selector: 'vn-form-checkbox-service-resource-list',
  imports: [FormCheckboxListComponent, TranslatePipe],
  template: `<vn-form-checkbox-list [label]="label()" [notFound]="'No resource was found' | translate" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxServiceResourceComponent extends BaseCheckboxResourceList<Resource> {
  readonly label = input('Resources');
}
