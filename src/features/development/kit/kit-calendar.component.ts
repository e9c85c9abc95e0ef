import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { AppointmentBoxComponent } from '../../calendar/boxes/appointment-box.component';
import { CalendarGridComponent } from '../../calendar/grid/calendar-grid.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { createBookings, sampleColumns, sampleDays } from '../samples/sample-bookings';

/** A full week of the calendar, with the boxes of bookings or with plain ones, to measure how long it takes to draw. */
@Component({
  selector: 'app-kit-calendar',
  imports: [AppointmentBoxComponent, CalendarGridComponent, FormButtonComponent],
  template: `
    <!-- Its icon brings the icon font, which every page has long before. -->
    <vn-form-button [icon]="icon" (click)="show('plain')">Plain boxes</vn-form-button>
    <vn-form-button (click)="show('bookings')">Bookings</vn-form-button>
    <ng-template #head let-column>{{ column.title }}</ng-template>
    <ng-template #plain let-event>{{ event.title }}</ng-template>
    <ng-template #bookings let-event><vn-appointment [appointmentService]="event.booked" /></ng-template>
    @if (boxes(); as boxes) {
      <vn-calendar-grid
        [days]="days"
        [columns]="columns"
        [events]="events()"
        [shown]="{ from: 420, to: 1200 }"
        [head]="head"
        [box]="boxes === 'plain' ? plain : bookings"
      />
    }
  `,
  styles: `
    vn-calendar-grid {
      height: 800px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitCalendarComponent {
  protected readonly icon = IconsEnum.calendar;
  protected readonly days = sampleDays;
  protected readonly columns = sampleColumns;
  protected readonly boxes = signal<'plain' | 'bookings' | null>(null);
  /** Records take time too, so they are there before anybody measures. */
  private readonly loads = Array.from({ length: 6 }, () => createBookings(600));
  protected readonly events = signal(this.loads[0]!);

  /** The second press loads the same bookings again. */
  protected show(boxes: 'plain' | 'bookings'): void {
    this.boxes.set(boxes);
    this.events.set(this.loads.pop()!);
  }
}
