import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';

type Color = `${ColorEnum}`;
type Weight = 'normal' | 'bold' | 'black';
type Gradient = 'sharp' | 'fade';
type Alignment = 'left' | 'center' | 'right';

/** Part of a phone row: an avatar, an icon and up to two texts, which the screen has translated. */
@Component({
  selector: 'vn-mobile-table-column',
  templateUrl: './mobile-table-column.component.html',
  styleUrls: ['../../basics/colors.css', './mobile-table-column.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'look()' },
})
export class MobileTableColumnComponent {
  /** Space at both sides. */
  readonly separator = input(true);
  /** 1, 2 or 3 shares of the row's free width; as wide as its content when left out. */
  readonly width = input<'small' | 'medium' | 'large'>();
  readonly truncateContent = input(false);
  readonly alignContentText = input<Alignment>('left');

  /** A value of `IconsEnum`. */
  readonly icon = input<string>();
  /** Fills the ground of the icon. */
  readonly iconType = input<Color>('transparent');
  readonly iconColorType = input<Color>('primary');
  readonly iconGradient = input<Gradient>('sharp');
  readonly iconShape = input<'circle' | 'rectangle' | 'none'>('none');
  readonly iconSize = input<'small' | 'normal'>('normal');
  /** "remove" draws the icon as the tab by which a tag is taken away. */
  readonly iconLayout = input<'default' | 'remove'>('default');

  readonly title = input<string | number | null>();
  readonly titleSize = input<'small' | 'normal' | 'large'>('normal');
  readonly titleStyle = input<Weight>('normal');
  readonly titleType = input<Color>('primary');
  readonly titleGradient = input<Gradient>();
  /** Puts the text on a pill. */
  readonly titleBackgroundType = input<Color | 'none'>('none');
  /** Six hexadecimal digits, in place of `titleType`. */
  readonly titleColor = input<string | null>();
  readonly titleTruncate = input(true);
  readonly titleAlign = input<Alignment>('left');

  readonly subtitle = input<string | number | null>();
  /** Makes the subtitle a link. */
  readonly subtitleHref = input<string | null>();
  readonly subtitleIcon = input<string>();
  readonly subtitleSize = input<'small' | 'large' | 'headline' | 'header'>('small');
  readonly subtitleStyle = input<Weight>('normal');
  readonly subtitleType = input<Color>('primary');
  readonly subtitleGradient = input<Gradient>();
  readonly subtitleBackgroundType = input<Color | 'none'>('none');
  readonly subtitleColor = input<string | null>();
  readonly subtitleTruncate = input(false);
  readonly subtitleAlign = input<Alignment>('left');

  // 0 is a text like any other.
  protected readonly titleText = computed(() => String(this.title() ?? ''));
  protected readonly subtitleText = computed(() => String(this.subtitle() ?? ''));
  /** Even an empty address is one. */
  protected readonly hasLink = computed(() => typeof this.subtitleHref() === 'string');

  protected readonly look = computed(() => {
    const marks = [this.separator() && 'separated', this.truncateContent() && 'truncated', this.width()];
    return [`align-${this.alignContentText()}`, ...marks.filter(Boolean)].join(' ');
  });

  protected readonly iconLook = computed(() => {
    const isFilled = this.iconType() !== 'transparent';
    return [
      'icon',
      `color-${isFilled ? this.iconType() : this.iconColorType()}`,
      `icon-${this.iconSize()}`,
      `icon-${this.iconGradient()}`,
      `icon-${this.iconShape()}`,
      `icon-${this.iconLayout()}`,
      isFilled ? 'icon-filled' : '',
    ].join(' ');
  });

  protected readonly titleLook = computed(() =>
    this.describeText({
      size: this.titleSize(),
      weight: this.titleStyle(),
      color: this.titleType(),
      gradient: this.titleGradient(),
      ground: this.titleBackgroundType(),
      isCut: this.titleTruncate(),
      alignment: this.titleAlign(),
    }),
  );

  protected readonly subtitleLook = computed(() =>
    this.describeText({
      size: this.subtitleSize(),
      weight: this.subtitleStyle(),
      color: this.subtitleType(),
      gradient: this.subtitleGradient(),
      ground: this.subtitleBackgroundType(),
      isCut: this.subtitleTruncate(),
      alignment: this.subtitleAlign(),
    }),
  );

  private describeText(text: {
    size: string;
    weight: Weight;
    color: Color;
    gradient?: Gradient;
    ground: Color | 'none';
    isCut: boolean;
    alignment: Alignment;
  }): string {
    const isPill = text.ground !== 'none';
    const marks = [isPill && 'pill', text.isCut && 'cut', text.gradient === 'fade' && 'faded'];
    return [
      `color-${isPill ? text.ground : text.color}`,
      `size-${text.size}`,
      `weight-${text.weight}`,
      `align-${text.alignment}`,
      ...marks.filter(Boolean),
    ].join(' ');
  }

  /** People choose any colour: with this much ink in it each can be read, even white. */
  protected readable(color: string | null | undefined): string | null {
    return color ? `color-mix(in srgb, #${color} 38%, var(--ink))` : null;
  }
}
