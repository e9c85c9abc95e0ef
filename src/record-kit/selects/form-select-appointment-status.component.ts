/*
 * Offers appointment statuses as options of a form select. The class supplies the request and the
 * label of each record, while the record-select base class does the rest and shares its template
 * with the sibling selects. The choices are not narrowed by business or by an active filter.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { AppointmentStatusesService, type AppointmentStatus } from '../../records/appointments/appointment-status';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** The states of an appointment. */
@Component({
  selector: 'vn-form-select-appointment-status',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectAppointmentStatusComponent extends RecordSelect<AppointmentStatus> {
  override readonly label = input<string | false>('Appointment Status');
  override readonly defaultOptionText = input('All');

  private readonly service = inject(AppointmentStatusesService);

  constructor() {
    super('vn-form-select-appointment-status');
  }

  protected override request(): Observable<Answer<AppointmentStatus>> {
    // One page of up to 999 records is requested, and no further page is asked for here.
    return this.service.all({ page: { number: 1, size: 999 }, ttl: 3600, store_cache_method: 'compact' });
  }

  /**
   * This returns a translation key rather than finished text, unlike selects that return a name
   * from the record.
   */
  protected override labelOf(status: AppointmentStatus): string {
    return status.getTranslationKey();
  }
}
