/*
 * Folds projected content under a title that works as a button. The signal dropdownShow drives
 * both the open class on the host and aria-expanded, while the content has no condition around it
 * and so remains in the page. The host drops its own title attribute, which a browser would
 * otherwise show as a tooltip.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { uniqueId } from '../../../kit/unique-id';
import type { ColorEnum } from '../../../styles/style.enums';

/** Holds what is rarely needed behind its title. What stands inside stays in its form while it is closed. */
@Component({
  selector: 'vn-additional',
  standalone: false,
  template: `
    <h3 class="title">
      <button
        type="button"
        [class]="'trigger color-' + type()"
        [attr.aria-controls]="id"
        [attr.aria-expanded]="dropdownShow()"
        (click)="dropdown()"
      >
        {{ title() }}
        <vn-icon class="arrow" [name]="icons.open" />
      </button>
    </h3>
    <div class="fold" [id]="id">
      <div class="content"><ng-content /></div>
    </div>
  `,
  styleUrls: ['../../../kit/basics/colors.css', './additional.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.open]': 'dropdownShow()', '[attr.title]': 'null' },
})
export class AdditionalComponent {
  /** Shown as it is: callers translate it. */
  readonly title = input.required<string>();
  readonly type = input<`${ColorEnum}`>('secondary');

  protected readonly icons = IconsEnum;
  /**
   * Ties the button to its fold through aria-controls, so it has to differ between several of
   * these on one page.
   */
  protected readonly id = `additional-${uniqueId()}`;
  /**
   * Public, because the service form opens the fold itself when a field is wrong.
   */
  readonly dropdownShow = signal(false);

  dropdown(): void {
    this.dropdownShow.update((isOpen) => !isOpen);
  }
}
