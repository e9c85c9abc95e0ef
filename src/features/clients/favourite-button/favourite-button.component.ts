/*
 * Draws a toggle button with a filled or an outlined heart. It holds no state of its own: a click
 * bubbles from the inner button to the host, and the heart changes only when the caller passes in
 * a new value.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

/** The heart of a favourite client. Callers listen to the click of its own element. */
@Component({
  selector: 'vn-favourite-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [class.chosen]="favorite()"
      [attr.aria-label]="'Favorites' | translate"
      [attr.aria-pressed]="!!favorite()"
    >
      <vn-icon [name]="favorite() ? icons.favourite_fill : icons.favourite_outline" />
    </button>
  `,
  styleUrl: './favourite-button.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouriteButtonComponent {
  /**
   * Null and undefined count as not chosen. The `!!` in the template then gives `aria-pressed` the
   * value "false"; bound to null, the attribute would vanish and the button would no longer be
   * announced as a toggle.
   */
  readonly favorite = input<boolean | null>();

  protected readonly icons = IconsEnum;
}
