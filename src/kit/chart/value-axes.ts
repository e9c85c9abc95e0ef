import type { ChartOptions, ChartSeries, ValueAxis } from './chart-options';

/** One of the scales beside a chart, with the series that it measures. */
export interface MeasuredAxis extends ValueAxis {
  series: readonly ChartSeries[];
  min: number;
  max: number;
  step: number;
  /** The least and the greatest value that are written beside the axis. */
  firstLabel: number;
  lastLabel: number;
}

/** Lines of the grid above zero: all axes have as many, so that one grid serves them. */
const gridLines = 4;

export function measureAxes(options: ChartOptions): MeasuredAxis[] {
  const axes = options.yaxis.length ? options.yaxis : [{}];
  const measured = axes.map((axis, place) => {
    const series = options.series.filter((one) => findAxis(options, one) === place);
    const values = series.flatMap(({ data }) => data);
    const [lowest, highest] = [Math.min(0, ...values), Math.max(0, ...values)];
    const others = options.series.filter((one) => !series.includes(one));
    // Columns leave the upper half to the lines of the other axis.
    const isShared = !series.some((one) => isLine(options, one)) && others.some((one) => isLine(options, one));
    const step = roundStep(((isShared ? 2 : 1) * highest) / gridLines, values.every(Number.isInteger));
    return {
      ...axis,
      series,
      step,
      max: gridLines * step,
      firstLabel: Math.floor(lowest / step) * step,
      lastLabel: isShared ? Math.ceil(highest / step) * step : gridLines * step,
    };
  });
  // A loss lowers the zero of all: columns stand on the line on which nothing was earned.
  const linesBelow = Math.max(...measured.map(({ firstLabel, step }) => -firstLabel / step));
  return measured.map((axis) => ({ ...axis, min: 0 - linesBelow * axis.step }));
}

/** The place of the axis that measures a series. */
export function findAxis({ yaxis, series }: ChartOptions, one: ChartSeries): number {
  const named = yaxis.findIndex(({ seriesName }) => seriesName === one.name);
  const place = series.indexOf(one);
  if (named >= 0) return named;
  return place < yaxis.length ? place : 0;
}

export function isLine({ chart }: ChartOptions, { type }: ChartSeries): boolean {
  return (type ?? chart.type) === 'line';
}

export function formatValue(axis: ValueAxis | undefined, value: number): string {
  return axis?.labels?.formatter?.(value) ?? value.toLocaleString(document.documentElement.lang || undefined);
}

/** The next greater number that reads easily: 1, 2, 2.5, 4 or 5 with any count of zeros. */
function roundStep(least: number, isWhole: boolean): number {
  if (least <= 0) return 1;
  const unit = 10 ** Math.floor(Math.log10(least));
  const steps = [1, 2, 2.5, 4, 5, 10].map((factor) => factor * unit);
  return steps.find((step) => step >= least && (!isWhole || Number.isInteger(step))) ?? 1;
}
