import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Logger } from '../../core/log/logger';
import type { ChartDrawing } from './chart-drawing';
import type { ChartOptions, ChartSeries } from './chart-options';
import { mergeOptions, type Changes } from './merge-options';
import { findAxis, formatValue, isLine, measureAxes } from './value-axes';

/** Milliseconds for which the table lets the picture go first: a year has hundreds of rows. */
const tablePause = 500;

/**
 * Columns and lines over a row of categories, as wide as there is room. Those who cannot see them find the same figures in
 * a table.
 */
@Component({
  selector: 'vn-chart',
  templateUrl: './chart.component.html',
  styleUrl: './chart.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartComponent {
  /** From `ChartOptionsService`. */
  readonly options = input.required<ChartOptions>();

  /** What draws the chart, once its code has come. */
  chartComponentInstance?: ChartDrawing;

  protected readonly shown = linkedSignal(() => this.options());
  protected readonly axes = computed(() => measureAxes(this.shown()));
  /** Without its code the chart is a table for everybody. */
  protected readonly hasFailed = signal(false);
  /** What the table holds. */
  protected readonly listed = signal<ChartOptions | null>(null);
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly logger = new Logger('vn-chart');
  private isDestroyed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isDestroyed = true;
      this.chartComponentInstance?.destroy();
    });
    effect((onCleanup) => {
      const shown = this.shown();
      const timer = setTimeout(() => this.listed.set(shown), this.hasFailed() ? 0 : tablePause);
      onCleanup(() => clearTimeout(timer));
    });
    afterRenderEffect(() => {
      this.options();
      untracked(() => void this.draw());
    });
  }

  /** Changes a part of the options, such as the data of the series. Resolves when the chart shows it. */
  updateOptions(changes: Changes<ChartOptions>): Promise<void> {
    this.shown.update((options) => mergeOptions(options, changes));
    return this.draw();
  }

  protected describe(series: ChartSeries): string {
    const lines = this.shown().series.filter((one) => isLine(this.shown(), one));
    if (!lines.includes(series)) return 'column';
    return lines.indexOf(series) % 2 ? 'line dashed' : 'line';
  }

  protected getColor(series: ChartSeries): string {
    return `var(--chart-${(this.shown().series.indexOf(series) % 8) + 1})`;
  }

  protected format(series: ChartSeries, place: number): string {
    return formatValue(this.axes()[findAxis(this.shown(), series)], series.data[place] ?? 0);
  }

  private async draw(): Promise<void> {
    try {
      const { ChartDrawing } = await import('./chart-drawing');
      if (this.isDestroyed) return;
      this.chartComponentInstance ??= new ChartDrawing(this.canvas().nativeElement);
      this.chartComponentInstance.show(this.shown());
    } catch (err) {
      this.logger.error('err', err);
      this.hasFailed.set(true);
    }
  }
}
