import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconsEnum } from '../icon/icons.enum';

/** A star, golden up to its share of the rating. */
@Component({
  selector: 'vn-review-star',
  template: `
    <i aria-hidden="true" class="pale" [class]="icon"></i>
    @if (rating()) {
      <i aria-hidden="true" class="golden" [class]="icon" [style.width.%]="share()"></i>
    }
  `,
  styleUrl: './review-star.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewStarComponent {
  /** 0 is an empty star, 1 a full one. */
  readonly rating = input<number | null>();

  protected readonly icon = IconsEnum.star;
  protected readonly share = computed(() => Math.min(this.rating() ?? 0, 1) * 100);
}
