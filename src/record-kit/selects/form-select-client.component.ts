/*
 * Offers clients of the current business in a form select, labelled by the record's own names()
 * method. The class supplies the request and the label, and the base class provides the business
 * and the handling of the options.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { ClientsService, type Client } from '../../records/clients/client';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Clients of the business. Long lists are cut: `vn-form-search-client` finds everybody. */
@Component({
  selector: 'vn-form-select-client',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectClientComponent extends RecordSelect<Client> {
  override readonly label = input<string | false>('Client');
  override readonly defaultOptionText = input('Please select client');

  private readonly service = inject(ClientsService);

  constructor() {
    super('vn-form-select-client');
  }

  protected override request(): Observable<Answer<Client>> {
    // With no business the optional chaining leaves business_id undefined instead of throwing. The
    // 999 limit is where a long list is cut, since no second page is requested.
    return this.service.all({
      remotefilter: { business_id: this.business()?.id },
      page: { number: 1, size: 999 },
      ttl: 3600,
      store_cache_method: 'compact',
    });
  }

  /**
   * The label comes from a method of the record, so the format of a client's name is kept in one
   * place.
   */
  protected override labelOf(client: Client): string {
    return client.names();
  }
}
