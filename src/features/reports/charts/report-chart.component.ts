/*
 * Draws the rows of a report and writes their sums below. Each loaded list becomes the current
 * answer; from it come the points, and from the points the chart and, where the report asks for
 * it, the sums. Points, names and figures are matched by place alone: values[place] belongs to
 * figures[place], so all of these must keep the order of the description.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { sumMoney, writeNumber, type Amount } from '../../../core/money/money';
import { CurrentSession } from '../../../core/session/current-session';
import { I18nService } from '../../../core/texts/i18n.service';
import { TranslatePipe, Translator } from '../../../core/texts/translator';
import type { BaseCollection } from '../../../json-api/base-collection';
import { CardComponent } from '../../../kit/basics/card/card.component';
import { ChartOptionsService } from '../../../kit/chart/chart-options';
import { ChartComponent } from '../../../kit/chart/chart.component';
import type { ReportItem } from '../../../records/sales/report-item';
import type { ChartReport, Figure } from './chart-report';
import { getTotals } from './report-row';
import { RowTitle } from './row-title.service';
import { toNumber, toSeries } from './series';

/** The rows of a report as a chart, with their sums below. */
@Component({
  selector: 'app-report-chart',
  imports: [CardComponent, ChartComponent, TranslatePipe],
  templateUrl: './report-chart.component.html',
  styleUrl: './report-chart.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Without buttons inside, the keyboard could not scroll it.
  host: { role: 'group', tabindex: '0', '[attr.aria-label]': 'translator.translate(report().title)' },
})
export class ReportChartComponent {
  readonly report = input.required<ChartReport>();
  readonly list = input.required<BaseCollection<ReportItem>>();

  protected readonly translator = inject(Translator);
  private readonly i18n = inject(I18nService);
  private readonly business = inject(CurrentSession).business;
  private readonly defaults = inject(ChartOptionsService);
  private readonly titles = inject(RowTitle);

  /** The last answer stays until the next one is there. */
  private readonly answer = linkedSignal<BaseCollection<ReportItem>, BaseCollection<ReportItem> | null>({
    source: this.list,
    // While a new list loads, the chart keeps the value before it; on the very first load there is
    // none, and null stands for that.
    computation: (list, previous) => (list.loaded ? list : (previous?.value ?? null)),
  });

  /**
   * Dates are filled up by toSeries: day rows of 5 March with a count of 3 and 7 March with 2 give
   * three titles and the values [[3, 0, 2]]. People have no gaps to fill and get one place per
   * row.
   */
  protected readonly points = computed(() => {
    const { rows, figures } = this.report();
    const items = this.answer()?.data ?? [];
    const fields = figures.map(({ field }) => field);
    if (rows === 'day' || rows === 'month') {
      const { dates, values } = toSeries(
        items.map(({ attributes }) => attributes),
        fields,
        rows,
      );
      return { titles: dates.map((date) => this.titles.ofDate(date, rows)), values };
    }
    // Copied first, because reverse() works in place and would turn round the rows of the
    // collection itself.
    const people = [...items].reverse();
    return {
      // What nobody did has a place too.
      titles: people.map((row) => this.titles.ofRow(this.report(), row) || '-'),
      values: fields.map((field) => people.map(({ attributes }) => toNumber(attributes[field]))),
    };
  });

  protected readonly chart = computed(() => {
    const { titles, values } = this.points();
    const series = this.report().figures.map(({ title, type }, place) => ({
      name: this.translator.translate(title),
      type,
      data: values[place]!,
    }));
    // Money gets an axis of its own on the opposite side. It is tied to series[1], so a report
    // with an amount must name it as its second figure.
    const hasMoney = this.report().figures.some(({ field }) => field === 'amount');
    // The name ties an axis to its series, so it has to be the translated one that the series
    // carries.
    const axis = (name: string) => ({ seriesName: name, title: { text: name } });
    return this.defaults.getDefaultOptions({
      xaxis: { type: 'category', categories: titles, tooltip: { enabled: false } },
      yaxis: [
        { ...axis(series[0]!.name), labels: { formatter: (value) => value.toFixed(0) } },
        ...(hasMoney ? [{ ...axis(series[1]!.name), labels: { formatter: this.writeMoney }, opposite: true }] : []),
      ],
      series,
    });
  });

  /** Without figures until the first answer is there. */
  protected readonly sums = computed(() => {
    // Totals from the server cover all pages, while sumsChart adds up the points shown. The number
    // of points comes last, if the report has a title for it.
    const { figures, shownTitle, sumsChart } = this.report();
    const answer = this.answer();
    const totals = answer ? getTotals(answer) : {};
    const { titles, values } = this.points();
    const sums = figures.map((figure, place) => ({
      title: figure.sumTitle,
      value: this.write(figure, sumsChart ? sumMoney(values[place]!) : totals[figure.field]),
    }));
    if (shownTitle) sums.push({ title: shownTitle, value: writeNumber(titles.length, this.i18n.language) });
    // Titles without values hold the place, so that no 0 passes for a result before an answer is
    // there.
    return answer ? sums : sums.map(({ title }) => ({ title, value: '' }));
  });

  /**
   * An arrow in a field, since the axis calls it as a bare function and "this" would be lost
   * otherwise.
   */
  private readonly writeMoney = (value: number): string =>
    writeNumber(value, this.i18n.language, this.business()?.relationships.currency.data?.attributes.code);

  private write({ field }: Figure, value: Amount): string {
    // A missing amount is written as 0 in the currency of the business, while another missing
    // figure stays blank. A count of "12.6" becomes 13.
    if (field === 'amount') return this.writeMoney(toNumber(value));
    return value === undefined ? '' : writeNumber(Math.round(toNumber(value)), this.i18n.language);
  }
}
