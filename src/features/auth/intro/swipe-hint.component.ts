import { afterNextRender, ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { prefersReducedMotion } from '../../../core/platform/reduced-motion';

const path = '/assets/lottie/swipe-left.json';
/** The frame that says most when nothing may move: the hand on its way. */
const stillFrame = 20;

/** Once more for those who looked elsewhere; what moves without end distracts. */
const repeats = 3;

/** A hand that shows how to get to the next slide. Low windows have no room for it. */
@Component({
  selector: 'app-swipe-hint',
  template: '',
  styleUrl: './swipe-hint.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
})
export class SwipeHintComponent {
  private readonly logger = new Logger('SwipeHintComponent');
  private readonly container = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    afterNextRender(() => {
      this.play().catch((err: unknown) => this.logger.warn('err', err));
    });
  }

  private async play(): Promise<void> {
    const { default: player } = await import('lottie-web/build/player/lottie_light');
    if (this.destroyRef.destroyed) return;
    const standsStill = prefersReducedMotion();
    const animation = player.loadAnimation({
      container: this.container,
      path,
      renderer: 'svg',
      autoplay: !standsStill,
      loop: repeats,
    });
    if (standsStill) animation.addEventListener('DOMLoaded', () => animation.goToAndStop(stillFrame, true));
    this.destroyRef.onDestroy(() => animation.destroy());
  }
}
