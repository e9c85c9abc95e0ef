/*
 * Offers languages in a form select, each labelled in its own language and then by its general
 * name. The class supplies an unfiltered request and the label, and the base class handles loading
 * and the options.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { LanguagesService, type Language } from '../../records/language';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** The languages of messages and of the application. */
@Component({
  selector: 'vn-form-select-language',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectLanguageComponent extends RecordSelect<Language> {
  override readonly label = input<string | false>('Languages');

  private readonly service = inject(LanguagesService);

  constructor() {
    super('vn-form-select-language');
  }

  protected override request(): Observable<Answer<Language>> {
    // No filter is sent, so the choice does not depend on the business. Up to 999 records are
    // requested in one page.
    return this.service.all({ page: { number: 1, size: 999 }, ttl: 3600, store_cache_method: 'compact' });
  }

  protected override labelOf({ attributes }: Language): string {
    // With native "Deutsch" and name "German" the label reads "Deutsch (German)", so a reader of
    // either language can find it.
    return `${attributes.native} (${attributes.name})`;
  }
}
