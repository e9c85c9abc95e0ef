import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../../../kit/basics/icon/icon.component';

/** What nearly all tiles look like: an icon, and at the bottom a figure with its caption. */
@Component({
  selector: 'dashboard-tile-face',
  imports: [IconComponent],
  template: `
    <span class="icon" [class.opens]="opens()"><vn-icon size="large" [name]="icon()" /></span>
    <div class="texts">
      <div class="figure"><ng-content /></div>
      <ng-content select="[middle]" />
      <div class="caption">{{ caption() }}</div>
      <ng-content select="[below]" />
    </div>
  `,
  styleUrl: './tile-face.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TileFaceComponent {
  /** A value of `IconsEnum`. */
  readonly icon = input.required<string>();
  /** Translated. */
  readonly caption = input('');
  /** Whether a press on the tile leads somewhere. */
  readonly opens = input(false, { transform: booleanAttribute });
}
