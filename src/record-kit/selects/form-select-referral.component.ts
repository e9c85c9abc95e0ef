/*
 * Offers referral sources in a form select and lets the user add one from there. The add action
 * just opens the service's form; a change reported by the service then triggers a fresh load,
 * which brings the new record into the list.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { followChanges } from '../../json-api/record-changes';
import { ReferralSourcesService, type ReferralSource } from '../../records/clients/referral-source';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Where clients have heard of the business. */
@Component({
  selector: 'vn-form-select-referral',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectReferralComponent extends RecordSelect<ReferralSource> {
  override readonly label = input<string | false>('Referral sources');

  private readonly service = inject(ReferralSourcesService);

  constructor() {
    super('vn-form-select-referral');
    // The new record is among the choices afterwards, not chosen.
    followChanges([this.service], () => this.load(true));
  }

  /**
   * Nothing is awaited here, because the reload is driven by followChanges() in the constructor.
   */
  protected override add(): void {
    void this.service.openForm();
  }

  protected override request(fresh: boolean): Observable<Answer<ReferralSource>> {
    return this.service.all({
      remotefilter: this.activeOnes(),
      page: { number: 1, size: 999 },
      ttl: fresh ? 0 : undefined,
    });
  }

  protected override labelOf({ attributes }: ReferralSource): string {
    return attributes.name;
  }
}
