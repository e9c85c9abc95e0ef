/*
 * Shows the number of birthdays from its widget's data in the common tile face, with 0 until there
 * is a figure.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { BirthdaysCountWidget } from '../widgets/widgets';
import { TileFaceComponent } from './tile-face.component';

/** How many clients have their birthday today. */
@Component({
  selector: 'dashboard-widget-birthdays-count',
  imports: [TileFaceComponent, TranslatePipe],
  template: `
    <dashboard-tile-face opens [caption]="'Have birthdays today' | translate" [icon]="icons.DesktopBirthday">
      {{ '{count} clients' | translate: { count: widget().data()?.count ?? 0 } }}
    </dashboard-tile-face>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BirthdaysCountComponent {
  /**
   * The widget object is passed in whole, because its data is a signal: new figures redraw the
   * tile without a new input.
   */
  readonly widget = input.required<BirthdaysCountWidget>();

  /**
   * A template reaches only members of its class, not imports.
   */
  protected readonly icons = IconsEnum;
}
