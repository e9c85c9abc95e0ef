import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { DateTimeService } from '../../../core/time/date-time.service';
import type { ListQuery } from '../../../json-api/request';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { typedDay } from '../../../kit/inputs/typed-day';
import { setRemoteFilter } from './set-remote-filter';

/** A day, for a table that has no filter service. */
@Component({
  selector: 'vn-table-filter-date',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="box">
      <input
        #field
        class="field"
        type="date"
        max="9999-12-31"
        [class.empty]="!currentFilterState()"
        [value]="currentFilterState()"
        [attr.aria-label]="'Date' | translate"
        (input)="read(field)"
        (blur)="field.value = currentFilterState()"
      />
      <vn-icon class="mark calendar" [name]="icons.calendar" />
    </div>
  `,
  styleUrls: ['../../../kit/inputs/field.css', './filter-cell.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableFilterDateComponent {
  /** The query that the table loads with. */
  readonly query = input.required<ListQuery>();
  /** "between" sends the moments at which the day begins and ends on the device's clock. */
  readonly type = input<'date' | 'between'>('date');
  readonly stateChange = output<ListQuery>();

  protected readonly icons = IconsEnum;
  protected readonly currentFilterState = signal('');
  private readonly dates = inject(DateTimeService);

  /** Half a day loads nothing. */
  protected read(field: HTMLInputElement): void {
    const day = typedDay(field);
    if (day !== null && day !== this.currentFilterState()) this.write(day);
  }

  private write(day: string): void {
    this.currentFilterState.set(day);
    const query = this.query();
    setRemoteFilter(query, this.type(), this.type() === 'between' && day ? this.getBounds(day) : day);
    this.stateChange.emit(query);
  }

  private getBounds(day: string): string[] {
    const start = this.dates.localTime(day).startOf('day');
    return [start, start.add(1, 'day')].map((moment) => moment.toISOString());
  }
}
