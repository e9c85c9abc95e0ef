import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

/**
 * A white box. With two faces it shows the elements marked `CardFront` and `CardBack`; otherwise it can open a part
 * marked `CardExpansion` below its content. Callers turn and open it with their own buttons.
 */
@Component({
  selector: 'vn-card',
  templateUrl: './card.component.html',
  styleUrl: './card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class.card-flippable]': 'flippable()',
    '[class.card-face-front]': "flippable() && face() === 'front'",
    '[class.card-face-back]': "flippable() && face() === 'back'",
    '[class.card-expanded]': 'expanded()',
  },
})
export class CardComponent {
  readonly flippable = input(false);
  readonly expandable = input(false);
  readonly face = model<'front' | 'back'>('front');
  readonly expanded = model(false);

  flip(): void {
    this.face.update((face) => (face === 'front' ? 'back' : 'front'));
  }

  expand(): void {
    this.expanded.update((isExpanded) => !isExpanded);
  }
}
