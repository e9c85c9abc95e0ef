import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  input,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { playLoadingAnimation } from './loading-animation';

/** Says that something is on its way. */
@Component({
  selector: 'vn-loader',
  imports: [TranslatePipe],
  templateUrl: './loader.component.html',
  styleUrl: './loader.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoaderComponent {
  readonly show = input(true);
  /** Of the animation: pixels, or a length such as "30%". */
  readonly width = input<number | string>();
  readonly height = input<number | string>();
  /** A translation key; empty shows the animation alone. */
  readonly message = input('Loading...');

  private readonly animation = viewChild<ElementRef<HTMLElement>>('animation');

  constructor() {
    afterRenderEffect((onCleanup) => {
      const container = this.animation();
      if (container) onCleanup(playLoadingAnimation(container.nativeElement));
    });
  }

  protected length(size: number | string | undefined): string | null {
    if (size === undefined || size === '') return null;
    return isNaN(Number(size)) ? String(size) : `${size}px`;
  }
}
