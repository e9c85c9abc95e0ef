import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TagComponent } from '../tag/tag.component';

/** A bar filled to a percentage, below its label and number. */
@Component({
  selector: 'vn-progress-bar',
  imports: [TagComponent],
  templateUrl: './progress-bar.component.html',
  styleUrl: './progress-bar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressBarComponent {
  readonly label = input<string | null>();
  /** From 0 to 100. The number 0 shows no bar, the text "0" an empty one. */
  readonly value = input<number | string | null>();
  readonly hideTag = input(false);
  /** Stripes that run along the filled part, for work of unknown length. */
  readonly animated = input(false);
}
