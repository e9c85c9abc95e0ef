import { Injectable } from '@angular/core';
import { mergeOptions, type Changes } from './merge-options';

/** What a chart shows. Pages know these options alone, never the library that draws them. */
export interface ChartOptions {
  chart: {
    /** How series are drawn that do not say it themselves. */
    type: SeriesType;
    /** In pixels. */
    height: number;
    animations: { enabled: boolean };
  };
  /** The points of lines, in pixels. */
  markers: { size: number; hover: { size: number } };
  /** Areas are filled with the colour of their series. */
  fill: Record<string, never>;
  stroke: { curve: 'smooth' | 'straight' };
  tooltip: { followCursor: boolean; theme: 'dark' };
  xaxis: { type?: 'category'; categories?: readonly string[]; tooltip?: { enabled: boolean } };
  yaxis: readonly ValueAxis[];
  series: readonly ChartSeries[];
}

export type SeriesType = 'line' | 'column';

export interface ValueAxis {
  /** The series that it measures, by its translated name. Otherwise the first axis measures the first series, and so on. */
  seriesName?: string;
  title?: { text: string };
  labels?: { formatter?: (value: number) => string };
  /** Stands at the right. */
  opposite?: boolean;
}

export interface ChartSeries {
  name: string;
  type?: SeriesType;
  /** In the order of the categories. */
  data: readonly number[];
}

@Injectable({ providedIn: 'root' })
export class ChartOptionsService {
  getDefaultOptions(overrides: Changes<ChartOptions>): ChartOptions {
    const defaults: ChartOptions = {
      markers: { size: 3, hover: { size: 7 } },
      chart: { type: 'line', height: 400, animations: { enabled: true } },
      fill: {},
      stroke: { curve: 'smooth' },
      tooltip: { followCursor: true, theme: 'dark' },
      xaxis: {},
      yaxis: [],
      series: [],
    };
    return mergeOptions(defaults, overrides);
  }
}
