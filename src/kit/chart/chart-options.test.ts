/*
 * Checks the plain functions behind a chart without drawing one: how defaults and changes are
 * merged, and how the axes are measured from the result. The service needs no injector here, and
 * the second group passes its series through the same defaults as a page does.
 */
import { ChartOptionsService, type ChartOptions } from './chart-options';
import { mergeOptions } from './merge-options';
import { measureAxes } from './value-axes';

describe('the options of a chart', () => {
  const service = new ChartOptionsService();

  it('are the defaults with what the page says, and belong to the page alone', () => {
    // Functions are equal only to themselves, so the merge has to hand on this very one.
    const formatter = (value: number) => `${value} €`;
    // A height of `undefined` counts as not given, so 400 remains.
    const options = service.getDefaultOptions({
      chart: { type: 'column', height: undefined },
      yaxis: [{ seriesName: 'Amount', labels: { formatter } }],
    });
    expect(options).toEqual({
      markers: { size: 3, hover: { size: 7 } },
      chart: { type: 'column', height: 400, animations: { enabled: true } },
      fill: {},
      stroke: { curve: 'smooth' },
      tooltip: { followCursor: true, theme: 'dark' },
      xaxis: {},
      yaxis: [{ seriesName: 'Amount', labels: { formatter } }],
      series: [],
    });
    // Would fail if the defaults were one shared record: the next caller would get 1.
    options.markers.hover.size = 1;
    expect(service.getDefaultOptions({}).markers.hover.size).toBe(7);
  });

  it('keep the name of a series whose figures change, and none of its old figures', () => {
    const options = service.getDefaultOptions({
      xaxis: { categories: ['1 Oct', '2 Oct'] },
      series: [
        { name: 'Count', type: 'column', data: [1, 2] },
        { name: 'Amount', data: [10, 20] },
      ],
    });
    // Series are merged by place, figures replaced whole: `[1, 2]` becomes `[3]`, not `[3, 2]`,
    // and an empty list clears the old figures.
    const changed = mergeOptions(options, { xaxis: { categories: ['3 Oct'] }, series: [{ data: [3] }, { data: [] }] });
    expect([changed.xaxis.categories, changed.series]).toEqual([
      ['3 Oct'],
      [
        { name: 'Count', type: 'column', data: [3] },
        { name: 'Amount', data: [] },
      ],
    ]);
    expect(mergeOptions(options, {})).toEqual(options);
  });
});

describe('the axes of a chart', () => {
  const yaxis = [{ seriesName: 'Брой' }, { seriesName: 'Сума', opposite: true }];
  const [column, line] = ['column', 'line'] as const;

  // Expected axes stand in the order of `yaxis`, even where the series come the other way round.
  // In the first row 33 of 80 keeps the column in the lower half. In the last, zero lies a third
  // of the way up on both axes: 2 of 6, and 50 of 150.
  it.each<[string, ChartOptions['series'], object[]]>([
    [
      'leave the upper half to the line',
      [
        { name: 'Брой', type: column, data: [33, 0] },
        { name: 'Сума', type: line, data: [1391.5, 0] },
      ],
      [
        { min: 0, max: 80, lastLabel: 40 },
        { min: 0, max: 1600, lastLabel: 1600 },
      ],
    ],
    [
      'reach as far as their columns, whichever comes first',
      [
        { name: 'Сума', type: column, data: [2210.5] },
        { name: 'Брой', type: column, data: [3] },
      ],
      [
        { min: 0, max: 4, lastLabel: 4 },
        { min: 0, max: 4000, lastLabel: 4000 },
      ],
    ],
    [
      'have room below zero',
      [
        { name: 'Брой', data: [] },
        { name: 'Сума', data: [-30, 90] },
      ],
      [
        { min: -2, max: 4, firstLabel: 0, lastLabel: 4 },
        { min: -50, max: 100, lastLabel: 100 },
      ],
    ],
  ])('%s', (_title, series, expected) => {
    // Series without a type become lines here, by the default of the chart.
    const options = new ChartOptionsService().getDefaultOptions({ yaxis, series });
    expect(measureAxes(options)).toEqual(expected.map((axis) => expect.objectContaining(axis) as object));
  });
});
