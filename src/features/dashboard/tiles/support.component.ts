/*
 * Draws a fixed invitation on the shared tile face and takes no widget, since nothing in it comes
 * from an answer. `opens` only marks the icon; where a press leads is settled in
 * SupportWidget.clickAction.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TileFaceComponent } from './tile-face.component';

/** The way to those who help. */
@Component({
  selector: 'dashboard-widget-support',
  imports: [TileFaceComponent, TranslatePipe],
  template: `
    <dashboard-tile-face opens [caption]="'Get technical support here!' | translate" [icon]="icons.customer_service2">
      {{ 'Need help?' | translate }}
    </dashboard-tile-face>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportComponent {
  protected readonly icons = IconsEnum;
}
