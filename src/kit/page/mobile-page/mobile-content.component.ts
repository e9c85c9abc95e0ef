import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoaderComponent } from '../../basics/loader/loader.component';

/** The part of a phone screen that scrolls. */
@Component({
  selector: 'vn-mobile-content',
  imports: [LoaderComponent],
  template: `
    @if (loader()) {
      <div class="box"><vn-loader /></div>
    } @else {
      <ng-content />
    }
  `,
  styleUrl: './mobile-content.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.background]': 'background()' },
})
export class MobileContentComponent {
  /** Shows a loader in place of the content. */
  readonly loader = input(false);
  /** Gives the page its grey ground. */
  readonly background = input(false);
}
