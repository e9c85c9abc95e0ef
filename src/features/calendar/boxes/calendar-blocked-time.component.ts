/*
 * Draws a blocked time as a box for one day. The period is cut to that day, and both background
 * shades come from the one stored colour. The list adds the employee and a label before the
 * reason, which the grid leaves out.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { clockDigits, timeAt } from '../../../core/time/plain-time';
import type { Employee } from '../../../records/staff/employee';
import type { WorkingHour } from '../../../records/staff/working-hour';
import { partOfDay } from '../grid/placement';
import { hexToRgbA } from './hex-to-rgba';

/** Time in which somebody takes no bookings, in the grid or as a row of the list. */
@Component({
  selector: 'app-blocked-time',
  imports: [TranslatePipe],
  template: `
    <span class="line name">{{ 'calendar_blocked_time' | translate }}</span>
    <span class="line period">{{ period() }}</span>
    @if (blockedTime().attributes.note; as note) {
      <span class="line note">
        @if (isInList()) {
          {{ 'Reason' | translate }}:
        }
        {{ note }}
      </span>
    }
    @if (isInList()) {
      <span class="line">{{ 'calendar_staff' | translate }}: {{ employee().names() }}</span>
    }
  `,
  styleUrls: ['./box.css', './calendar-blocked-time.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class.is-in-list]': 'isInList()',
    '[style.--ground]': 'ground()',
    '[style.--hover]': 'hover()',
  },
})
export class CalendarBlockedTimeComponent {
  readonly blockedTime = input.required<WorkingHour>();
  readonly employee = input.required<Employee>();
  /** The one on which it is shown. */
  readonly day = input.required<string>();
  readonly isInList = input(false);

  /**
   * "ff8800" gives rgba(255,136,0,1) here and an alpha of 0.9 for `hover`. Without a valid colour
   * both are null, which leaves the style properties unset.
   */
  protected readonly ground = computed(() => hexToRgbA(this.color(), 100));
  protected readonly hover = computed(() => hexToRgbA(this.color(), 90));
  protected readonly period = computed(() => {
    const { start, end } = this.blockedTime().attributes;
    // A block from 10:00 that ends two days later reads "10:00 - 24:00" on its first day. Without
    // a part on this day the empty result is passed on instead of a text.
    const part = partOfDay({ start: clockDigits(start), end: clockDigits(end) }, this.day());
    return part && `${timeAt(part.from)} - ${timeAt(part.to)}`;
  });

  /** Some are stored with the "#" in front. */
  private color(): string {
    // `hexToRgbA` refuses digits with a "#", so "#f80" has to become "f80" first.
    return this.blockedTime().attributes.color?.replace('#', '') ?? '';
  }
}
