/*
 * Turns the resources given as options into labels for a list of ticks, while the base class
 * supplies the options and the rest of the behaviour.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import type { Resource } from '../../records/services/resource';
import { escapeMarkup } from '../../kit/dialogs/confirmation/escape-markup';
import { BaseCheckboxResourceList } from './base-checkbox-resource-list';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';

/** The rooms and chairs in which a service can be done. */
@Component({
  selector: 'vn-form-checkbox-service-resource-list',
  imports: [FormCheckboxListComponent, TranslatePipe],
  template: `<vn-form-checkbox-list
    [label]="label()"
    [notFound]="'No resource was found' | translate"
    [isAnswered]="isAnswered()"
  />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxServiceResourceComponent extends BaseCheckboxResourceList<Resource> {
  readonly label = input('Resources');

  protected override generateLabel(resource: Resource): string {
    // The name is worked out among all options, so two chairs with one name get their locations
    // added, as in 'Chair (Hill)'. Escaping comes last and covers the location too.
    return escapeMarkup(resource.nameAmong(this.options().data));
  }
}
