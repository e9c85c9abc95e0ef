import { FormControl } from '@angular/forms';
import { merge } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { BaseFilter } from './base-filter';
import { findShortcut, getDays } from './date-range-shortcuts';
import { FilterTypeEnum } from './filter-type.enum';
import { dayOf } from '../../core/time/plain-time';

/** From a first to a last day, both included. A list has one such filter at most. */
export class DateRangeFilter extends BaseFilter {
  /** Names the range, such as "last_7_days"; "custom" for any other, null for none. Choosing one sets both days. */
  readonly shortcut = new FormControl<string | null>('custom');

  private readonly log = new Logger('FilterService');

  constructor() {
    super(FilterTypeEnum.dateRange, ['date_from', 'date_to'], 'Date range');
    this.shortcut.valueChanges.subscribe((shortcut) => this.setDays(shortcut));
    merge(...this.controls.map(({ valueChanges }) => valueChanges)).subscribe(() => this.recogniseShortcut());
  }

  override getQueryValue(value: unknown): string | null {
    return dayOf(value) || null;
  }

  /** What "today" means changes while a screen stays open. */
  recogniseShortcut(): void {
    const [from, to] = this.controls.map(({ value }) => value as string | null);
    const shortcut = from && to ? findShortcut(from, to) : undefined;
    this.shortcut.setValue(from || to ? (shortcut ?? 'custom') : null, { emitEvent: false });
  }

  private get controls(): FormControl[] {
    return this.formControl as FormControl[];
  }

  private setDays(shortcut: string | null): void {
    if (shortcut === 'custom') return;
    const days = shortcut ? getDays(shortcut) : [null, null];
    if (!days) return this.log.error('Unknown state of date_range_shortcut', shortcut);
    days.forEach((day, position) => this.setFormControlValue(day, position));
  }
}
