/*
 * Shows the used share of the image storage as a number and a bar, with the free room and the
 * limit in words below. The figures are computed signals derived from the widget's data, so they
 * follow each new answer together. The host gets the class "full" from the same share that the bar
 * shows.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ProgressBarComponent } from '../../../kit/basics/progress-bar/progress-bar.component';
import type { BusinessStorageWidget } from '../widgets/widgets';
import { usedShare, writeBytes } from './storage';
import { TileFaceComponent } from './tile-face.component';

/**
 * Per cent, and inclusive: 70 already counts, 69 does not.
 */
const almostFull = 70;

/** How much room for pictures is left. */
@Component({
  selector: 'dashboard-widget-business-storage',
  imports: [ProgressBarComponent, TileFaceComponent, TranslatePipe],
  template: `
    <dashboard-tile-face [icon]="icons.disk">
      <span class="state">{{ share() }}%</span>
      <span middle class="name">{{ 'Image storage' | translate }}</span>
      <span below class="room">
        {{ free() }} {{ 'free out of' | translate }} <b class="state">{{ limit() }}</b>
      </span>
      <vn-progress-bar below [hideTag]="true" [value]="share()" />
    </dashboard-tile-face>
  `,
  styleUrl: './business-storage.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.full]': 'isAlmostFull()' },
})
export class BusinessStorageComponent {
  readonly widget = input.required<BusinessStorageWidget>();

  protected readonly icons = IconsEnum;
  /**
   * An empty object stands in until data arrives, so the signals below need no check of their own.
   */
  private readonly entry = computed(() => this.widget().data() ?? {});
  protected readonly share = computed(() => usedShare(this.entry()));
  protected readonly isAlmostFull = computed(() => Number(this.share()) >= almostFull);
  protected readonly limit = computed(() => writeBytes(Number(this.entry().limit ?? 0)));
  /**
   * Held at 0 when more is used than allowed: a limit of 100 with 120 used gives 0, not -20. A
   * missing figure counts as 0.
   */
  protected readonly free = computed(() => {
    const { limit, used } = this.entry();
    return writeBytes(Math.max(0, Number(limit ?? 0) - Number(used ?? 0)));
  });
}
