import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { typedDay } from '../../inputs/typed-day';

/** The shown days or month. An invisible field lies over them, so that a press opens the device's own calendar. */
@Component({
  selector: 'vn-date-title',
  imports: [TranslatePipe],
  template: `
    <span class="title" role="status">{{ title() }}</span>
    <ng-content />
    <input
      #field
      required
      [type]="type()"
      [attr.aria-label]="('Choose date' | translate) + ': ' + title()"
      [value]="date()"
      (click)="openCalendar(field)"
      (input)="choose(field)"
      (blur)="field.value = date()"
    />
  `,
  styleUrl: './date-title.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateTitleComponent {
  readonly title = input.required<string>();
  readonly type = input<'date' | 'month'>('date');
  /** "2024-03-05", or "2024-03" for a month. */
  readonly date = input.required<string>();
  /** Empty when the field was emptied. */
  readonly dateChosen = output<string>();

  protected openCalendar(field: HTMLInputElement): void {
    // Some devices have none for months.
    try {
      field.showPicker();
    } catch {
      return;
    }
  }

  /** Hears `input`: in WebKit `change` comes only after `blur`, which puts the old date back. */
  protected choose(field: HTMLInputElement): void {
    const date = typedDay(field);
    if (date !== null) this.dateChosen.emit(date);
  }
}
