import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Shows the colour of a record. */
@Component({
  selector: 'vn-color-dot',
  template: `
    @if (color()) {
      <span [style.background-color]="'#' + color()"></span>
    }
  `,
  styles: `
    span {
      display: inline-block;
      width: 12px;
      height: 12px;
      border-radius: var(--radius-full);
      forced-color-adjust: none;
      vertical-align: middle;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ColorDotComponent {
  /** As records store it: without the leading "#". */
  readonly color = input<string | null>();
}
