/*
 * Shows a title for the chosen days and lets a native date field pick another one. The click
 * handler opens the picker, which browsers allow only in response to a user's action. A change
 * emits the text of the field and leaves the inputs alone, so the parent has to pass in the new
 * day and title.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { LayoutEnum } from '../../../styles/style.enums';
import { TranslatePipe } from '../../../core/texts/translator';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

/** The shown days. An invisible date field lies over them, so that a press opens the device's own calendar. */
@Component({
  selector: 'vn-day-title',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span class="title">{{ title() }}</span>
    @if (isMobile) {
      <vn-icon [name]="dropIcon" />
    }
    <input
      #field
      type="date"
      required
      [attr.aria-label]="('Choose date' | translate) + ': ' + title()"
      [value]="day()"
      (click)="field.showPicker()"
      (change)="dayChosen.emit(field.value)"
    />
  `,
  styleUrl: './day-title.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DayTitleComponent {
  /**
   * Also becomes part of the field's label, so screen readers hear the shown days along with the
   * request to choose.
   */
  readonly title = input.required<string>();
  /** "2024-03-05" */
  readonly day = input.required<string>();
  /** Empty when the field was emptied. */
  readonly dayChosen = output<string>();

  protected readonly dropIcon = IconsEnum.drop;
  /**
   * Read once at creation; it decides only whether the drop icon is drawn beside the title.
   */
  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
}
