import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import type { Media } from '../../records/media';
import { LightboxService } from './lightbox.service';

const widths = { small: 30, normal: 50, large: 70 };
const steps = { small: 20, normal: 35, large: 55 };

/** The pictures of a record as a row of thumbnails, which open in full size. */
@Component({
  selector: 'vn-media-thumbs',
  imports: [TranslatePipe],
  templateUrl: './media-thumbs.component.html',
  styleUrl: './media-thumbs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.overlap]': 'overlap()', '[style.--width.px]': 'width()', '[style.--step.px]': 'step()' },
})
export class MediaThumbsComponent {
  readonly mediaData = input<readonly Media[] | null>();
  /** A tile with a number stands for those beyond. */
  readonly maxImages = input<number | 'all'>(5);
  readonly size = input<'small' | 'normal' | 'large'>('normal');
  readonly overlap = input(true);

  protected readonly pictures = computed(() => this.mediaData() ?? []);
  protected readonly shown = computed(() => {
    const most = this.maxImages();
    return most === 'all' ? this.pictures() : this.pictures().slice(0, most);
  });
  protected readonly width = computed(() => widths[this.size()]);
  protected readonly step = computed(() => steps[this.size()]);
  private readonly lightbox = inject(LightboxService);

  /** Nothing but the pictures opens: the row around them often opens its record. */
  protected openLightbox(event: Event, index: number): void {
    event.stopPropagation();
    this.lightbox.open(this.pictures(), index);
  }
}
