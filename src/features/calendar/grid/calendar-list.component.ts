/*
 * Draws events as a list grouped by day, with the headings and the look of a booking supplied by
 * the parent. `groups` follows `days` and `events`, the template walks through it, and a click
 * hands the event back through `eventPressed`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output, type TemplateRef } from '@angular/core';
import type { GridEvent } from './grid-parts';
import { partOfDay } from './placement';

/** The same events as the grid, one below the other: each once a day, also those without a column. */
@Component({
  selector: 'vn-calendar-list',
  imports: [NgTemplateOutlet],
  template: `
    @for (group of groups(); track group.day) {
      <section>
        <h2>{{ dayTitle()(group.day) }}</h2>
        @for (event of group.events; track event.id) {
          <button type="button" [class]="event.classNames" (click)="eventPressed.emit(event)">
            <ng-container [ngTemplateOutlet]="box()" [ngTemplateOutletContext]="{ $implicit: event, day: group.day }" />
          </button>
        }
      </section>
    }
  `,
  styleUrl: './calendar-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarListComponent<Event extends GridEvent = GridEvent> {
  readonly days = input.required<readonly string[]>();
  readonly events = input.required<readonly Event[]>();
  readonly dayTitle = input.required<(day: string) => string>();
  readonly box = input.required<TemplateRef<{ $implicit: Event; day: string }>>();
  readonly eventPressed = output<Event>();

  /** Days without anything are left out. */
  protected readonly groups = computed(() => {
    // Sorts a copy, because `sort` would reorder the parent's array. Texts like "2024-03-05T09:30"
    // sort in order of time.
    const sorted = [...this.events()].sort((one, other) => one.start.localeCompare(other.start));
    // An event that has a part on two days is listed under both, so `event.id` is unique within a
    // group but not across them.
    return this.days()
      .map((day) => ({ day, events: sorted.filter((event) => partOfDay(event, day)) }))
      .filter(({ events }) => events.length);
  });
}
