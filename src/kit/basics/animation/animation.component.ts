import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { prefersReducedMotion } from '../../../core/platform/reduced-motion';

/** A drawing that moves, as wide and high as its place. It only decorates: screen readers pass over it. */
@Component({
  selector: 'vn-animation',
  template: '',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
})
export class AnimationComponent {
  readonly path = input.required<string>();
  /** The frame that says most when nothing may move. */
  readonly stillFrame = input.required<number>();
  /** What moves without end distracts. */
  readonly repeats = input(1);

  private readonly logger = new Logger('AnimationComponent');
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
      path: this.path(),
      renderer: 'svg',
      autoplay: !standsStill,
      loop: this.repeats() > 1 && this.repeats(),
    });
    if (standsStill) animation.addEventListener('DOMLoaded', () => animation.goToAndStop(this.stillFrame(), true));
    this.destroyRef.onDestroy(() => animation.destroy());
  }
}
