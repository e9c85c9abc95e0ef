import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { createSlices, type PieValue } from './pie-slices';

/** What the pie's box leaves free at each side, and how wide its letters are. */
const margin = 14;
const letterWidth = { latin: 6.5, other: 7.6 };

/** Shares of a whole, twice as wide as high. It is small enough to need no library. */
@Component({
  selector: 'vn-pie',
  imports: [DecimalPipe],
  template: `
    <svg viewBox="0 0 160 80" aria-hidden="true">
      @for (slice of slices(); track $index) {
        <g>
          <title>{{ slice.name }}: {{ slice.value | number: '1.0-2' : 'en-US' }}</title>
          <path [attr.d]="slice.path" [style.fill]="'var(--chart-' + (($index % 8) + 1) + ')'" />
          <text dominant-baseline="middle" [attr.x]="slice.x" [attr.y]="slice.y" [attr.text-anchor]="slice.anchor">
            {{ shorten(slice) }}
          </text>
        </g>
      }
    </svg>
    <ul class="unseen">
      @for (slice of slices(); track $index) {
        <li>{{ slice.name }}: {{ slice.value | number: '1.0-2' : 'en-US' }}</li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }

    svg {
      display: block;
      width: 100%;
      overflow: visible;
      /* The slices are told apart by their colours. */
      forced-color-adjust: none;
    }

    path {
      stroke: var(--surface);
      stroke-width: 2;
      stroke-linejoin: round;
    }

    text {
      fill: var(--ink-2);
      font: 500 12px var(--font);
    }

    .unseen {
      position: absolute;
      width: 1px;
      height: 1px;
      overflow: hidden;
      clip-path: inset(50%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PieComponent {
  readonly values = input.required<readonly PieValue[]>();

  protected readonly slices = computed(() => createSlices(this.values()));

  /** As many letters as there is room for between the pie and the edge. */
  protected shorten({ name, x }: { name: string; x: number }): string {
    const width = /^[ -~]*$/.test(name) ? letterWidth.latin : letterWidth.other;
    const longest = Math.floor((Math.min(x, 160 - x) + margin) / width);
    return name.length > longest ? `${name.slice(0, longest - 1).trim()}…` : name;
  }
}
