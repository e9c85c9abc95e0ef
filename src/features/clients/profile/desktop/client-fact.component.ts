/*
 * Lays out a line with an icon and a translated label, and below it whatever the parent puts
 * between the tags.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import { IconComponent } from '../../../../kit/basics/icon/icon.component';

/** One detail under its small heading. */
@Component({
  selector: 'vn-client-fact',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="label"><vn-icon [name]="icon()" /> {{ label() | translate }}</div>
    <ng-content />
  `,
  styleUrl: './client-fact.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientFactComponent {
  /**
   * Both inputs are required: a template that leaves one out does not compile.
   */
  readonly icon = input.required<IconsEnum>();
  /** A translation key. */
  readonly label = input.required<string>();
}
