import type { Observable } from 'rxjs';
import { isMobile } from '../../../core/platform/is-mobile';
import type { BaseCollection } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import type { ListQuery } from '../../../json-api/request';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { ListScreen } from '../../../kit/lists/list-screen';
import { PhoneList } from '../../../kit/lists/phone-list';

/** A list that is a table on desktops and grows page by page on phones. The screen makes it in a field. */
export class PendingList<Row extends BaseResource> extends ListScreen {
  /** The layout in which the screen opened: its template stays the same. */
  readonly isMobile = isMobile();
  readonly table: DesktopList<Row>;
  readonly phone: PhoneList<Row>;

  /** `request` gets the wanted page and adds the filters of the moment. */
  constructor(request: (query: ListQuery) => Observable<BaseCollection<Row>>) {
    super();
    this.table = new DesktopList<Row>({}, request);
    this.phone = new PhoneList<Row>((number) => request({ page: { number } }));
  }

  override applyFilters(): void {
    const query = this.table.query();
    if (this.isMobile) this.phone.load();
    else this.table.load({ ...query, page: { ...query.page, number: 1 } });
  }

  /** The table stays on its page. */
  override reload(): void {
    if (this.isMobile) this.phone.load();
    else this.table.load();
  }
}
