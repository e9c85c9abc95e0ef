/*
 * Offers business types in a form select and loads them again whenever the interface language
 * changes. The names come from the server as plain text, so a change of language needs a new
 * request rather than a new translation of the old options. The constructor sets up that
 * subscription, and request() and labelOf() serve each load.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { BusinessTypesService, type BusinessType } from '../../records/business/business-type';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** The kinds of business, named in the language of the interface. */
@Component({
  selector: 'vn-form-select-business-type',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectBusinessTypeComponent extends RecordSelect<BusinessType> {
  override readonly label = input<string | false>('Business Type');

  private readonly service = inject(BusinessTypesService);

  constructor() {
    super('vn-form-select-business-type');
    // Both inject() and takeUntilDestroyed() without an argument need an injection context, so
    // this chain has to stay in the constructor. It ends the subscription when the component is
    // destroyed.
    inject(EventQueueService)
      .on(AppEventsEnum.languageChanged)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  protected override request(): Observable<Answer<BusinessType>> {
    return this.service.all({
      fields: { 'business-types': ['name'] },
      page: { number: 1, size: 999 },
      ttl: 60,
      store_cache_method: 'compact',
    });
  }

  protected override labelOf({ attributes }: BusinessType): string {
    return attributes.name;
  }
}
