import { ChangeDetectionStrategy, Component, computed, input, ViewEncapsulation } from '@angular/core';
import { NgbPopover } from '@ng-bootstrap/ng-bootstrap/popover';
import { IconsEnum } from '../icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { isMobile } from '../../../core/platform/is-mobile';
import { IconComponent } from '../icon/icon.component';

/** A help bubble behind an icon or a text. Its content is what stands between the tags, or `html`. */
@Component({
  selector: 'vn-popover',
  imports: [IconComponent, NgbPopover, TranslatePipe],
  templateUrl: './popover.component.html',
  styleUrl: './popover.component.css',
  // The bubble lies in the page's body, outside this component.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PopoverComponent {
  readonly icon = input<string>(IconsEnum.help);
  readonly iconSize = input<'small' | 'normal' | 'large'>('normal');
  /** Class names and inline style of the trigger. */
  readonly classes = input('');
  readonly styles = input('');
  /** A translated text after the icon. */
  readonly text = input<string | null>();
  /** Names a trigger that shows only its icon: a translated text, "Learn more" unless given. */
  readonly label = input<string>();
  readonly innerIcon = input<string | false>(false);
  /** Keeps the trigger's text on one line. */
  readonly textOverflow = input(false);
  /** Holds on desktops only: a finger cannot hover. */
  readonly showOnHover = input(false);
  /** Shown as sanitised markup. Escape what people have typed. */
  readonly html = input<string | null>();

  protected readonly isPhone = isMobile();
  protected readonly opensOnHover = computed(() => this.showOnHover() && !this.isPhone);
}
