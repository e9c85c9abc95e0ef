import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  signal,
  viewChild,
  type TemplateRef,
} from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { SlideDirective, SliderComponent } from '../../../kit/basics/slider/slider.component';
import { introSlides } from './intro-slides';

const turns = [0, 65, 180, 250];

/**
 * The slides that present the application, under an emblem that turns with them. Elements marked `before` or `after` go
 * to the ends of the row of dots.
 */
@Component({
  selector: 'app-emblem-slider',
  imports: [NgTemplateOutlet, SlideDirective, SliderComponent, TranslatePipe],
  templateUrl: './emblem-slider.component.html',
  styleUrl: './emblem-slider.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'complementary' },
})
export class EmblemSliderComponent {
  /** Whether a click on a dot opens its slide. */
  readonly clickableDots = input(true);
  readonly pace = input(5000);
  readonly scrollbar = input(true);
  /** Stands below the text of the first slide. */
  readonly firstSlideEnd = input<TemplateRef<unknown>>();

  readonly index = signal(0);

  protected readonly slides = introSlides;
  protected readonly emblemTurn = computed(() => `rotate(${turns[this.index()] ?? 0}deg)`);
  protected readonly logoTurn = computed(() => `rotate(${(this.index() % 2) * 180}deg)`);
  private readonly slider = viewChild.required(SliderComponent);

  show(index: number): void {
    this.slider().show(index);
  }
}
