/*
 * Holds a text, the length it may have and whether the user has opened it. Whether it is too long
 * follows from the first two; a press on the trigger flips the open state and keeps the click to
 * itself.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { TruncatePipe } from '../../../core/texts/text.pipes';
import { IconComponent } from '../icon/icon.component';

/** Shortens a long text and shows all of it on request. */
@Component({
  selector: 'vn-see-more',
  imports: [IconComponent, NgbTooltip, TranslatePipe, TruncatePipe],
  templateUrl: './see-more.component.html',
  styleUrl: './see-more.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeeMoreComponent {
  readonly text = input<string | null>();
  readonly truncateLength = input(50);

  protected readonly icons = IconsEnum;
  protected readonly isOpen = signal(false);
  /**
   * The limit itself still fits: 50 characters are not long, 51 are. A missing text counts as 0.
   */
  protected readonly isLong = computed(() => (this.text()?.length ?? 0) > this.truncateLength());

  /** A row around the text must not open with it. */
  protected clickSeeMore(event: Event): void {
    // Without this the click would bubble on to listeners of the elements around it.
    event.stopPropagation();
    this.isOpen.update((isOpen) => !isOpen);
  }
}
