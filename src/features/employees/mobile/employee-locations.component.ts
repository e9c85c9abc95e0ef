/*
 * Lists the locations of the current business, page by page, in a dialog for choosing some of
 * them. `BaseSearchModal` is the frame, and this class tells it how to request a page and lets the
 * user add a location on the way.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import type { BaseCollection } from '../../../json-api/base-collection';
import { BaseSearchModal } from '../../../record-kit/searches/base-search-modal';
import { LocationsService, type Location } from '../../../records/business/location';

/** The locations where an employee works, to tick on phones. */
@Component({
  selector: 'app-locations',
  standalone: false,
  templateUrl: './employee-locations.component.html',
  styleUrl: './employee-locations.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeLocationsComponent extends BaseSearchModal<Location> {
  private readonly locations = inject(LocationsService);
  private readonly business = inject(CurrentSession).business;

  protected addLocation(): void {
    // The list is loaded again only when the form resolves; a rejection leaves the rows as they
    // are.
    this.locations.openLocationsForm().then(
      () => this.loadJsonResource(),
      () => undefined,
    );
  }

  protected addressOf({ attributes: { city, address } }: Location): string {
    // An empty part is dropped together with its comma: the city "Sofia" without an address gives
    // "Sofia" and not "Sofia, ".
    return [city, address].filter(Boolean).join(', ');
  }

  protected override requestPage(number: number): Observable<BaseCollection<Location>> {
    return this.locations.all({ remotefilter: { business_id: this.business()?.id }, page: { number } });
  }
}
