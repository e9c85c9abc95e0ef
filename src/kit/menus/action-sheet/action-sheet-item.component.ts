import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, ViewEncapsulation } from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';
import { FormButtonComponent, type ButtonWork } from '../../basics/button/form-button.component';

/** One row of `vn-action-sheet`. A press on it closes the sheet; the screen listens to the click of the element. */
@Component({
  selector: 'vn-action-sheet-item',
  imports: [FormButtonComponent, NgTemplateOutlet],
  template: `
    <ng-template #content><ng-content /></ng-template>
    @if (type() === 'button') {
      <vn-form-button
        color="transparent"
        [classes]="'action-sheet-row text-' + actionType()"
        [promise]="promise()"
        [disabled]="disabled()"
      >
        <ng-container [ngTemplateOutlet]="content" />
      </vn-form-button>
    } @else {
      <button type="button" class="action-sheet-custom" [disabled]="disabled()">
        <ng-container [ngTemplateOutlet]="content" />
      </button>
    }
  `,
  styleUrl: './action-sheet-item.css',
  // Reaches the button inside, whose look it changes.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'action-sheet-item', '[class.disabled]': 'disabled()' },
})
export class ActionSheetItemComponent {
  readonly actionType = input<`${ColorEnum}` | 'dark'>('dark');
  /** "custom" leaves the look to the content. */
  readonly type = input<'button' | 'custom'>('button');
  /** The row shows that it is busy while this runs. */
  readonly promise = input<ButtonWork>();
  readonly disabled = input(false, { transform: booleanAttribute });
}
