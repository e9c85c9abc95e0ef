/*
 * Two wrappers that project their content and carry the roles `list` and `listitem`, so that
 * assistive technology reads a card as one list. A `DetailComponent` therefore belongs inside a
 * `DetailCardComponent`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { IconComponent } from '../../../../kit/basics/icon/icon.component';

/** A framed list of details. */
@Component({
  selector: 'vn-detail-card',
  template: '<ng-content />',
  styleUrl: './detail-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'list' },
})
export class DetailCardComponent {}

/** One line of it: an icon, and what stands inside. */
@Component({
  selector: 'vn-detail',
  imports: [IconComponent],
  template: `<vn-icon [name]="icon()" /> <span class="text"><ng-content /></span>`,
  styleUrl: './detail.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'listitem' },
})
export class DetailComponent {
  /**
   * Required, so a line without an icon fails when its template is compiled.
   */
  readonly icon = input.required<IconsEnum>();
}
