import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Translator } from '../../../core/texts/translator';
import type { ServiceCategory } from '../../../records/services/service-category';

/** The name of a category; what keeps it out of new forms stands behind it. Impure, because it follows the language. */
@Pipe({ name: 'categoryLabel', pure: false })
export class CategoryLabelPipe implements PipeTransform {
  private readonly translator = inject(Translator);

  transform({ attributes }: ServiceCategory): string {
    const state = attributes.deleted_at ? 'Deleted' : attributes.active === false ? 'Inactive' : '';
    return state ? `${attributes.name} - ${this.translator.translate(state)}` : attributes.name;
  }
}
