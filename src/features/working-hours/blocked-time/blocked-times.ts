/*
 * Holds what the screens with employees' blocked time share. It prepares the filters, asks for a
 * reload when working hours change, opens the form and builds the query for one page. A subclass
 * decides how the pages are kept and shown, and its reload is what the change listener calls.
 */
import { Directive, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BaseCollection } from '../../../json-api/base-collection';
import { followChanges } from '../../../json-api/record-changes';
import type { ListQuery } from '../../../json-api/request';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { ListScreen } from '../../../kit/lists/list-screen';
import { WorkingHoursService, type WorkingHour } from '../../../records/staff/working-hour';

/** The blocked time of all employees, the newest first. */
@Directive()
export abstract class BlockedTimes extends ListScreen {
  protected readonly messageKey = MessageStorageKeysEnum.blockedTimeListStorageKey;
  private readonly service = inject(WorkingHoursService);

  constructor() {
    super();
    this.service.setupBlockedTimeFilters(this.filters);
    followChanges([this.service], () => this.reload());
  }

  open(id?: string): void {
    void this.service.openEmployeeBreaksForm(id);
  }

  protected request(page: ListQuery['page']): Observable<BaseCollection<WorkingHour>> {
    // The fixed type and scope follow the spread filters, so no filter of the same name can
    // replace them. The order goes by descending id, not by the start of the blocked time.
    return this.service.all({
      remotefilter: { ...this.filters.getRemoteFilters(), type: 'break', for: 'employees' },
      sort: ['-id'],
      include: ['location', 'employee'],
      page,
    });
  }
}
