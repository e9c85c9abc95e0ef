import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { IconsEnum } from '../icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../icon/icon.component';
import { gravatarOf } from './gravatar';

const tones = 5;

/** The picture of a person: the uploaded one, else that of the e-mail address, else initials. */
@Component({
  selector: 'vn-avatar',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './avatar.component.html',
  styleUrl: './avatar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.--diameter.px]': 'diameter()' },
})
export class AvatarComponent {
  /** An e-mail address. */
  readonly gravatarId = input<string | null>();
  readonly name = input<string | null>();
  readonly src = input<string | null>();
  /** A name, or pixels. */
  readonly size = input<'small' | 'normal' | 'large' | number>('normal');
  /** Colours of the ground and of the initials. */
  readonly bgColor = input<string | null>();
  readonly fgColor = input<string | null>();
  readonly favorite = input<boolean | null>(false);
  readonly trusted = input<boolean | null>(false);

  protected readonly icons = IconsEnum;
  private readonly sizes = { small: 30, normal: 50, large: 100 };
  protected readonly diameter = computed(() => {
    const size = this.size();
    return typeof size === 'number' ? size : this.sizes[size];
  });

  /** At most two letters. */
  protected readonly initials = computed(() => {
    const words = (this.name() ?? '').split(/\s+/).filter(Boolean);
    return words
      .slice(0, 2)
      .map((word) => Array.from(word)[0]!.toUpperCase())
      .join('');
  });

  /** From 1 to 5; one name gets the same on every screen. */
  protected readonly tone = computed(() => {
    const sum = Array.from(this.name() ?? '', (letter) => letter.codePointAt(0)!).reduce((a, b) => a + b, 0);
    return (sum % tones) + 1;
  });

  /** Addresses that gave no picture. */
  private readonly broken = signal<readonly string[]>([]);
  private readonly uploaded = computed(() => this.unlessBroken(this.src()));
  private readonly gravatar = gravatarOf(
    computed(() => (this.uploaded() ? '' : (this.gravatarId() ?? ''))),
    this.diameter,
  );
  protected readonly isUploaded = computed(() => !!this.uploaded());
  protected readonly picture = computed(() => this.uploaded() || this.unlessBroken(this.gravatar()));

  protected leaveOut(picture: string): void {
    this.broken.update((pictures) => [...pictures, picture]);
  }

  private unlessBroken(picture: string | null | undefined): string {
    return picture && !this.broken().includes(picture) ? picture : '';
  }
}
