import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  DestroyRef,
  Directive,
  inject,
  input,
  model,
  TemplateRef,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { TranslatePipe } from '../../../core/texts/translator';
import { prefersReducedMotion } from '../../../core/platform/reduced-motion';

/** Marks a template as one slide of `vn-slider`. */
@Directive({ selector: 'ng-template[vnSlide]' })
export class SlideDirective {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
}

const wheelPause = 500;

/**
 * Shows one slide at a time. Fingers, arrow keys, the wheel and `index` move it; the browser's own scrolling does the
 * work, so that it feels like everything else on the device.
 */
@Component({
  selector: 'vn-slider',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './slider.component.html',
  styleUrl: './slider.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SliderComponent {
  /** The active slide, counted from 0. */
  readonly index = model(0);
  /** Names the slider for screen readers; translated by the caller. */
  readonly label = input('');
  /** Milliseconds until the next slide comes by itself, for one round; 0 waits for the user. */
  readonly pace = input(0);

  protected readonly slides = contentChildren(SlideDirective);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private isHeld = false;
  private timer?: ReturnType<typeof setInterval>;
  private lastWheel = 0;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (this.index()) this.show(this.index(), 'instant');
      if (!this.pace() || prefersReducedMotion()) return;
      this.timer = setInterval(() => this.advance(), this.pace());
      destroyRef.onDestroy(() => this.stop());
    });
  }

  /** Slides to the one asked for; past either end it stays. */
  show(index: number, behavior: ScrollBehavior = prefersReducedMotion() ? 'instant' : 'smooth'): void {
    const element = this.track().nativeElement;
    element.scrollTo({ left: index * element.clientWidth, behavior });
  }

  protected follow(): void {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    if (clientWidth) this.index.set(Math.round(scrollLeft / clientWidth));
  }

  protected hold(isHeld: boolean): void {
    this.isHeld = isHeld;
  }

  protected press(event: KeyboardEvent): void {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!step) return;
    event.preventDefault();
    this.show(this.index() + step);
  }

  protected wheel(event: WheelEvent): void {
    if (Math.abs(event.deltaY) <= Math.abs(event.deltaX)) return;
    const next = this.index() + Math.sign(event.deltaY);
    if (next < 0 || next >= this.slides().length) return;
    event.preventDefault();
    if (event.timeStamp - this.lastWheel < wheelPause) return;
    this.lastWheel = event.timeStamp;
    this.show(next);
  }

  /** Whoever moves the slides himself is not hurried on. */
  protected stop(): void {
    clearInterval(this.timer);
  }

  private advance(): void {
    if (this.isHeld) return;
    const next = (this.index() + 1) % this.slides().length;
    this.show(next);
    if (!next) this.stop();
  }
}
