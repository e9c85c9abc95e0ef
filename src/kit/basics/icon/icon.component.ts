import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';

/** One glyph of the icon font. It says nothing to screen readers: the text or button beside it does. */
@Component({
  selector: 'vn-icon',
  template: '<i aria-hidden="true" [class]="classes()"></i>',
  styleUrl: './icon.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  /** A value of `IconsEnum`. */
  readonly name = input<string>();
  readonly size = input<'small' | 'normal' | 'large'>('normal');
  readonly color = input<`${ColorEnum}`>();
  /** Green for true, red for false, neither when left out. */
  readonly active = input<boolean | null>();

  protected readonly classes = computed(() => {
    const classes = [this.name(), `size-${this.size()}`];
    if (this.color()) classes.push(`text-${this.color()}`);
    if (this.active() === true) classes.push('active');
    if (this.active() === false) classes.push('disabled');
    return classes.join(' ');
  });
}
