/*
 * Lists blocked time on phones, page by page. The base class builds the query and listens for
 * changed records; this class passes the query to a paged list and loads that list again on a
 * reload or a change of filters.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PhoneList } from '../../../kit/lists/phone-list';
import type { WorkingHour } from '../../../records/staff/working-hour';
import { BlockedTimes } from './blocked-times';

/** The blocked time of all employees, on phones. */
@Component({
  selector: 'app-employees-breaks-list',
  standalone: false,
  templateUrl: './blocked-time-list.component.html',
  styleUrl: './blocked-time-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockedTimeListComponent extends BlockedTimes {
  protected readonly rows = new PhoneList<WorkingHour>((number) => this.request({ number }));

  constructor() {
    super();
    // Comes after the base constructor, which has set up the filters that the request reads.
    this.reload();
  }

  override reload(): void {
    this.rows.load();
  }

  override applyFilters(): void {
    this.reload();
  }
}
