/*
 * Writes the count from the widget's last answer into a sentence on the shared tile face, with 0
 * while there is none. The days in the caption come from getFilters(), which
 * UpcomingAppointmentsCountWidget also uses for the date range it opens, so both follow the same
 * number.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { UpcomingAppointmentsCountWidget } from '../widgets/widgets';
import { TileFaceComponent } from './tile-face.component';

/** How many visits the next days bring. */
@Component({
  selector: 'dashboard-widget-upcoming-appointments',
  imports: [TileFaceComponent, TranslatePipe],
  template: `
    <dashboard-tile-face
      opens
      [caption]="'All locations, next {days} days' | translate: { days: widget().getFilters().days }"
      [icon]="icons.calendar"
    >
      {{ '{count} Upcoming Appointments' | translate: { count: widget().data()?.count ?? 0 } }}
    </dashboard-tile-face>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpcomingAppointmentsComponent {
  readonly widget = input.required<UpcomingAppointmentsCountWidget>();

  protected readonly icons = IconsEnum;
}
