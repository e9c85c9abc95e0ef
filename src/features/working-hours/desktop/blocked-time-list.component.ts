/*
 * Shows a paged list of blocked time and sets the page title. The table asks the inherited
 * request() for one page at a time. The constructor starts the first load, and both it and
 * applyFilters() go through reload().
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import type { WorkingHour } from '../../../records/staff/working-hour';
import { BlockedTimes } from '../blocked-time/blocked-times';

/** The blocked time of all employees, on desktops. */
@Component({
  selector: 'app-blocked-time-list',
  standalone: false,
  templateUrl: './blocked-time-list.component.html',
  styles: `
    :host {
      display: block;
      padding: var(--space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopBlockedTimeListComponent extends BlockedTimes {
  protected readonly table = new DesktopList<WorkingHour>({}, ({ page }) => this.request(page));

  constructor() {
    super();
    inject(TopMenuService).setTitle('Blocked time');
    // The table is a field of this class, so it exists only after super() has returned.
    this.reload();
  }

  override reload(): void {
    this.table.load();
  }

  /** The table stays on its page. */
  override applyFilters(): void {
    this.reload();
  }
}
