import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';
import { IconComponent } from '../icon/icon.component';

/** A short coloured label. */
@Component({
  selector: 'vn-tag',
  imports: [IconComponent],
  templateUrl: './tag.component.html',
  styleUrls: ['../colors.css', './tag.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TagComponent {
  readonly type = input<`${ColorEnum}`>('success');
  /** Striped, for what is only partly so. */
  readonly partial = input(false);
  /** A light tint with a border, for states. */
  readonly gradient = input(false);
  readonly icon = input<string>();
  /** An extra class name of the text. */
  readonly textType = input('');
  /** "light" draws a dark icon on a filled tag. */
  readonly iconType = input('success');
  /** Extra class names of the tag. */
  readonly classes = input('');
}
