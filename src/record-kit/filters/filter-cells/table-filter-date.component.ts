import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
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
  /** "between" sends the day's first and last moment on the business's clock, which booked times are kept in. */
  readonly type = input<'date' | 'between'>('date');
  readonly stateChange = output<ListQuery>();

  protected readonly icons = IconsEnum;
  protected readonly currentFilterState = signal('');

  /** Half a day loads nothing. */
  protected read(field: HTMLInputElement): void {
    const day = typedDay(field);
    if (day !== null && day !== this.currentFilterState()) this.write(day);
  }

  private write(day: string): void {
    this.currentFilterState.set(day);
    const query = this.query();
    setRemoteFilter(
      query,
      this.type(),
      this.type() === 'between' && day ? [`${day}T00:00:00.000Z`, `${day}T23:59:59.999Z`] : day,
    );
    this.stateChange.emit(query);
  }
}
