/*
 * Turns the options of a page into a Chart.js configuration and keeps one chart on one canvas.
 * `show` measures the axes first, since the texts, the data sets and the scales all depend on
 * them. It creates the chart on the first call and updates it on later ones. Tooltip and column
 * labels look up their texts by data set and place, so `texts` has to be replaced before the chart
 * draws.
 */
import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
  type ChartDataset,
  type ChartOptions as LibraryOptions,
  type ScaleOptionsByType,
} from 'chart.js';
import type { ChartOptions, ChartSeries } from './chart-options';
import { columnValues, pointedBand, spreadLabels } from './chart-plugins';
import { findAxis, formatValue, isLine, measureAxes, type MeasuredAxis } from './value-axes';

// Chart.js, imported by parts, knows only what is registered: creating a chart with a missing
// controller or scale throws.
Chart.register(
  BarController,
  BarElement,
  CategoryScale,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
);

type Kind = 'bar' | 'line';

/** Draws a chart into a canvas. It alone knows the library, and is loaded where a chart shows. */
export class ChartDrawing {
  /**
   * A live object: colours and fonts read from it follow the styles that the canvas has at that
   * moment.
   */
  private readonly style: CSSStyleDeclaration;
  private chart?: Chart<Kind, number[], string>;
  /** Values as the axes write them. */
  private texts: string[][] = [];

  constructor(private readonly canvas: HTMLCanvasElement) {
    this.style = getComputedStyle(canvas);
  }

  show(options: ChartOptions): void {
    const axes = measureAxes(options);
    this.texts = options.series.map((series) =>
      series.data.map((value) => formatValue(axes[findAxis(options, series)], value)),
    );
    // Labels and figures are copied, because Chart.js hooks into the data arrays it is given and
    // the lists of the page are read-only.
    const data = {
      labels: [...(options.xaxis.categories ?? [])],
      datasets: options.series.map((series, place) => this.describeSeries(options, series, place)),
    };
    if (this.chart) {
      // Both names are setters of the chart. Nothing new is drawn until `update`, and a second
      // `new Chart` on a canvas in use would throw.
      Object.assign(this.chart, { data, options: this.describe(options, axes) });
      this.chart.update();
    } else {
      // Plugins are handed over once. `texts` goes in as a function, because each `show` puts a
      // new array in its place.
      const plugins = [
        pointedBand(this.color('accent-soft')),
        columnValues(this.color('surface'), this.font(600), () => this.texts),
      ];
      this.chart = new Chart<Kind, number[], string>(this.canvas, {
        type: 'bar',
        data,
        options: this.describe(options, axes),
        plugins,
      });
    }
  }

  destroy(): void {
    this.chart?.destroy();
  }

  private describeSeries(options: ChartOptions, series: ChartSeries, place: number): ChartDataset<Kind, number[]> {
    // Eight colours in turn: places 0 and 8 both get `chart-1`.
    const color = this.color(`chart-${(place % 8) + 1}`);
    // `yAxisID` has to match a scale named in `describe`: the second axis is `y1` in both.
    const shared = { label: series.name, data: [...series.data], yAxisID: `y${findAxis(options, series)}` };
    if (!isLine(options, series)) {
      const radius = { topLeft: 3, topRight: 3 };
      // Lines keep the default order of 0, and lower orders are drawn on top, so columns stay
      // behind them.
      return {
        ...shared,
        type: 'bar',
        order: 1,
        backgroundColor: color,
        borderRadius: radius,
        categoryPercentage: 0.75,
      };
    }
    // Dashes go by the place among the lines, not among all series: with a column first and two
    // lines after it, the second line is dashed.
    const lines = options.series.filter((one) => isLine(options, one));
    const { markers, stroke } = options;
    return {
      ...shared,
      type: 'line',
      borderColor: color,
      borderWidth: 2.5,
      borderDash: lines.indexOf(series) % 2 ? [7, 4] : [],
      // A curve that never dips below its values.
      cubicInterpolationMode: stroke.curve === 'smooth' ? 'monotone' : 'default',
      // The border covers a part of the point.
      pointBorderWidth: 1.5,
      pointRadius: markers.size + 0.75,
      pointHoverRadius: markers.hover.size,
      pointBackgroundColor: color,
      pointBorderColor: this.color('surface'),
      pointHoverBorderColor: this.color('surface'),
      // Days of 0 are mostly closed ones: thin lines lead there and back.
      segment: {
        // `undefined` falls back to the width of the data set. From 0 to 12 the line is 1.25 wide,
        // from 5 to 12 it is 2.5.
        borderWidth: ({ p0, p1 }) => (p0.parsed.y && p1.parsed.y ? undefined : 1.25),
        // The two digits added are the opacity, about one half, which works only while the colour
        // is written as six hex digits.
        borderColor: ({ p0, p1 }) => (p0.parsed.y && p1.parsed.y ? undefined : `${color}80`),
      },
    };
  }

  private describe(options: ChartOptions, axes: readonly MeasuredAxis[]): LibraryOptions<Kind> {
    const isMoving = options.chart.animations.enabled && !matchMedia('(prefers-reduced-motion: reduce)').matches;
    // A single line is enough to thin the labels. `spreadLabels` then chooses them, so the
    // skipping and turning of the library are switched off.
    const hasLines = options.series.some((series) => isLine(options, series));
    const ticks = { color: this.color('muted'), font: this.font(400) };
    return {
      maintainAspectRatio: false,
      animation: isMoving && { duration: 300 },
      interaction: { mode: 'index', intersect: false },
      scales: {
        x: {
          grid: { display: false },
          border: { color: this.color('control') },
          ticks: hasLines ? { ...ticks, autoSkip: false, maxRotation: 0 } : ticks,
          // The names of people all stay, turned where they need to be.
          ...(hasLines ? { afterBuildTicks: spreadLabels } : {}),
        },
        ...Object.fromEntries(axes.map((axis, place) => [`y${place}`, this.describeAxis(axis, place, ticks)])),
      },
      plugins: {
        tooltip: {
          backgroundColor: this.color('ink'),
          titleFont: this.font(600),
          bodyFont: this.font(400),
          padding: 12,
          cornerRadius: 8,
          caretSize: 0,
          boxPadding: 6,
          usePointStyle: true,
          // The library collects the items in drawing order, lines and columns apart. This brings
          // back the order of the page.
          itemSort: (one, other) => one.datasetIndex - other.datasetIndex,
          callbacks: {
            label: ({ dataset, datasetIndex, dataIndex }) =>
              `${dataset.label}: ${this.texts[datasetIndex]![dataIndex]}`,
          },
        },
      },
    };
  }

  private describeAxis(axis: MeasuredAxis, place: number, ticks: object): Partial<ScaleOptionsByType<'linear'>> {
    // Ticks beyond the labelled range keep their grid line but lose their text: on an axis up to
    // 80 with 40 as its last label, 80 is left blank.
    const callback = (value: number | string) =>
      Number(value) < axis.firstLabel || Number(value) > axis.lastLabel ? '' : formatValue(axis, Number(value));
    return {
      type: 'linear',
      position: axis.opposite ? 'right' : 'left',
      min: axis.min,
      max: axis.max,
      border: { display: false },
      grid: { drawOnChartArea: place === 0, drawTicks: false, color: this.color('line') },
      ticks: { ...ticks, stepSize: axis.step, padding: 8, callback },
    } as unknown as Partial<ScaleOptionsByType<'linear'>>;
  }

  private color(token: string): string {
    // Space around the value would come between the colour and the opacity added to it for thin
    // lines.
    return this.style.getPropertyValue(`--${token}`).trim();
  }

  private font(weight: number): { family: string; size: number; weight: number } {
    return { family: this.style.fontFamily, size: 12, weight };
  }
}
