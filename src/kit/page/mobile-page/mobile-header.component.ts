import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { injectGoBack } from '../go-back';
import { MobileHeaderButtonComponent } from './mobile-header-button.component';

/** The bar at the top of a phone screen. Elements marked `left` or `right` go to its ends. */
@Component({
  selector: 'vn-mobile-header',
  imports: [MobileHeaderButtonComponent, TranslatePipe],
  templateUrl: './mobile-header.component.html',
  styleUrl: './mobile-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // A title written as an attribute would also be the browser's own tooltip.
  host: { '[attr.title]': 'null', 'data-notices-below': '' },
})
export class MobileHeaderComponent {
  /** Translated texts. */
  readonly title = input<string | null>();
  /** Names the page to screen readers where something else stands in the title's place. */
  readonly heading = input<string | null>();
  readonly subTitle = input<string | null>();
  readonly backButton = input(true, { transform: booleanAttribute });

  protected readonly icons = IconsEnum;
  protected readonly goBack = injectGoBack();
}
