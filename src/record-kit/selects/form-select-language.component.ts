import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { LanguagesService, type Language } from '../../resources/language';
import { parentForm } from '../base-form-control';
import { silentAccessor } from '../silent-accessor';
import { selectImports } from './base-select';
import { RecordSelect, type Answer } from './record-select';

/** The languages of messages and of the application. */
@Component({
  selector: 'vn-form-select-language',
  imports: selectImports,
  templateUrl: './base-select.html',
  styleUrl: './base-select.css',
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
    return this.service.all({ page: { number: 1, size: 999 }, ttl: 3600, store_cache_method: 'compact' });
  }

  protected override labelOf({ attributes }: Language): string {
    return `${attributes.native} (${attributes.name})`;
  }
}
