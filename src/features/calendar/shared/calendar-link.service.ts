import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { Appointment } from '../../../records/appointments/appointment';
import { refuse } from '../../../kit/dialogs/dialog-opener';
import { UnsavedChanges } from '../../../kit/page/unsaved-changes';
import { SessionService } from '../../../session/session.service';

/** What the address of the calendar says. Each part may be missing. */
export interface CalendarStateParams {
  /** "2024-03-05" */
  date: string | null;
  /** The appointment to point at. */
  appointmentId: string | null;
  /** Ids of employees whose columns are shown too: "5,7". */
  employees: string | null;
}

/** Opens the calendar on a day and an appointment. */
@Injectable({ providedIn: 'root' })
export class CalendarLinkService {
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly unsavedChanges = inject(UnsavedChanges);

  /** The calendar shows one location at a time. The appointment has to bring its `business` and its `location`. */
  async goToPlaceOf({ relationships }: Appointment): Promise<void> {
    const business = relationships.business.data;
    if (business && business.id !== this.session.business(false)?.id) {
      if (!(await this.unsavedChanges.mayBeDropped())) return refuse();
      await this.session.selectBusiness(business);
    }
    if (relationships.location.data) await this.session.selectLocation(relationships.location.data);
  }

  async open(state: CalendarStateParams): Promise<void> {
    // An open calendar notices only an address that changes, and it may have moved on from the one it shows.
    if (/^\/calendar(?![^/?#])/.test(this.router.url)) await this.router.navigate(['/calendar']);
    await this.router.navigate(['/calendar'], { queryParams: state });
  }
}
