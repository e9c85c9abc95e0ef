/*
 * Offers active taxes in a form select, labelled with name and rate, and lets the user add one
 * from there. The service's form does the adding; when the service reports a change, the
 * constructor's callback loads the list again with fresh set to true.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { followChanges } from '../../json-api/record-changes';
import { TaxesService, type Tax } from '../../records/sales/tax';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active taxes of the business. */
@Component({
  selector: 'vn-form-select-tax',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectTaxComponent extends RecordSelect<Tax> {
  override readonly label = input<string | false>('Tax');

  private readonly service = inject(TaxesService);

  constructor() {
    super('vn-form-select-tax');
    // The new record is among the choices afterwards, not chosen.
    followChanges([this.service], () => this.load(true));
  }

  /**
   * The result of openForm() is dropped, since the list is refreshed by the change report.
   */
  protected override add(): void {
    void this.service.openForm();
  }

  protected override request(fresh: boolean): Observable<Answer<Tax>> {
    return this.service.all({
      remotefilter: this.activeOnes(),
      page: { number: 1, size: 999 },
      ttl: fresh ? 0 : 60,
      store_cache_method: 'compact',
    });
  }

  protected override labelOf({ attributes }: Tax): string {
    // A rate of 20 gives "VAT - 20%". The ?? operator replaces null and undefined but not 0, so a
    // zero rate still reads "0%".
    return `${attributes.name} - ${attributes.rate ?? ''}%`;
  }
}
