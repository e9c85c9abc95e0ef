import type { BarElement, Plugin, Scale } from 'chart.js';

/** Marks the category under the pointer. */
export function pointedBand(color: string): Plugin<'bar' | 'line'> {
  return {
    id: 'pointedBand',
    beforeDraw({ ctx, chartArea, scales, data, tooltip }) {
      const place = tooltip?.opacity ? tooltip.dataPoints?.[0]?.dataIndex : undefined;
      if (place === undefined) return;
      const width = chartArea.width / data.labels!.length;
      ctx.save();
      ctx.fillStyle = color;
      ctx.fillRect(scales['x']!.getPixelForValue(place) - width / 2, chartArea.top, width, chartArea.height);
      ctx.restore();
    },
  };
}

/** Writes its value at the foot of each column, where the columns of its series have room for theirs. */
export function columnValues(color: string, font: Font, texts: () => readonly string[][]): Plugin<'bar' | 'line'> {
  return {
    id: 'columnValues',
    afterDatasetsDraw(chart) {
      const { ctx } = chart;
      ctx.save();
      ctx.font = `${font.weight} ${font.size}px ${font.family}`;
      ctx.fillStyle = color;
      ctx.textAlign = 'center';
      for (const { type, index, data } of chart.getSortedVisibleDatasetMetas()) {
        const values = texts()[index]!;
        const room = Math.min(...data.map((column) => (column as BarElement).getProps(['width'], true).width));
        if (type !== 'bar' || values.some((text) => ctx.measureText(text).width > room - 2)) continue;
        data.forEach((column, place) => {
          const { x, base, height } = (column as BarElement).getProps(['x', 'base', 'height']);
          if (height >= 20) ctx.fillText(values[place]!, x ?? 0, base - 7);
        });
      }
      ctx.restore();
    },
  };
}

interface Font {
  family: string;
  size: number;
  weight: number;
}

/** Leaves as many labels as fit side by side, evenly spaced and counted back from the newest. */
export function spreadLabels(axis: Scale): void {
  const { ctx, ticks, maxWidth } = axis;
  const widths = ticks.map(({ value }) => ctx.measureText(axis.getLabelForValue(value)).width);
  const every = Math.ceil(((Math.max(0, ...widths) + 24) * ticks.length) / maxWidth);
  axis.ticks = ticks.filter((_tick, place) => (ticks.length - 1 - place) % every === 0);
}
