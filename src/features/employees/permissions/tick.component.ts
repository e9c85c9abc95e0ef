/*
 * Renders a checkbox whose state belongs to the parent: `ticked` comes in, and a click sends the
 * box's new state out through `changed`.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';

/** A tick that stands for many others: it shows and sets them all. */
@Component({
  selector: 'app-tick',
  imports: [IconComponent],
  template: `
    <label class="choice">
      <input #box class="box" type="checkbox" [checked]="ticked()" (change)="changed.emit(box.checked)" />
      <vn-icon class="check" [name]="icons.check" />
      <span class="text">{{ label() }}</span>
    </label>
  `,
  styleUrls: ['../../../kit/inputs/tick.css', './tick.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TickComponent {
  readonly ticked = input.required<boolean>();
  /** A translated text. */
  readonly label = input.required<string>();
  /**
   * Carries the state after the click: true when an empty box was ticked. The parent has to update
   * `ticked` in response.
   */
  readonly changed = output<boolean>();

  protected readonly icons = IconsEnum;
}
