/*
 * Puts the count from the widget's last answer on the shared tile face, large as a figure and once
 * more in words. The caption takes its days from the widget's getFilters(), which also describes
 * the request, so text and figure speak of the same span. Before an answer the tile reads 0.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { NewClientsCountWidget } from '../widgets/widgets';
import { TileFaceComponent } from './tile-face.component';

/** How many clients came for the first time lately. */
@Component({
  selector: 'dashboard-widget-new-clients-count',
  imports: [TileFaceComponent, TranslatePipe],
  template: `
    @let count = widget().data()?.count ?? 0;
    <dashboard-tile-face
      opens
      [caption]="'New clients last {days} days' | translate: { days: widget().getFilters().days }"
      [icon]="icons.DesktopMenuClients"
    >
      <span class="count">{{ count }}</span>
      <b middle>{{ '{count} new clients' | translate: { count } }}</b>
    </dashboard-tile-face>
  `,
  styles: `
    .count {
      font: 700 34px/40px var(--font);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewClientsCountComponent {
  readonly widget = input.required<NewClientsCountWidget>();

  /**
   * A template reaches only members of its class, so the enum needs one.
   */
  protected readonly icons = IconsEnum;
}
