/*
 * Shows a state as a coloured dot and puts its translated word either beside the dot or, for
 * screen readers, in the dot's label.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';

/** A green or red dot, with its word if wanted. */
@Component({
  selector: 'vn-active-indicator',
  imports: [TranslatePipe],
  template: `
    <span
      class="dot"
      [attr.role]="showText() ? null : 'img'"
      [attr.aria-label]="showText() ? null : ((active() ? trueText() : falseText()) | translate)"
    ></span>
    @if (showText()) {
      {{ (active() ? trueText() : falseText()) | translate }}
    }
  `,
  styleUrl: './active-indicator.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.active]': 'active()' },
})
export class ActiveIndicatorComponent {
  /**
   * Null and a missing value count as not active.
   */
  readonly active = input<boolean | null>();
  /**
   * With the word visible, the dot loses its role and label, so that the state is not read out
   * twice.
   */
  readonly showText = input(false);
  /** Translation keys. */
  readonly trueText = input('Active');
  readonly falseText = input('Not Active');
}
