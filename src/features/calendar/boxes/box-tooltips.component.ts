/*
 * Listens for pointer moves bubbling up from the projected content and moves a single tooltip to
 * the nearest marked element. `target` remembers which element that is, so moves within it change
 * nothing.
 */
import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';

/** Shows what the elements inside say in `data-tip`. One tooltip serves the hundreds of icons in a week of boxes. */
@Component({
  selector: 'vn-box-tooltips',
  imports: [NgbTooltip],
  template: `
    <ng-template #tip>
      <span class="text">{{ text() }}</span>
    </ng-template>
    <div
      class="area"
      placement="left"
      triggers="manual"
      [ngbTooltip]="tip"
      (pointerover)="follow($event)"
      (pointerleave)="close()"
    >
      <ng-content />
    </div>
  `,
  styles: `
    :host,
    .area {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-width: 0;
      min-height: 0;
    }

    .text {
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BoxTooltipsComponent {
  private readonly tooltip = viewChild.required(NgbTooltip);
  protected readonly text = signal('');
  private target?: HTMLElement;

  /**
   * Off the marks `found` is undefined and equals an empty `target`, so nothing happens there.
   * Closing comes before the new target is set, because `close()` clears it.
   */
  protected follow({ target }: Event): void {
    const found = (target as Element).closest<HTMLElement>('[data-tip]') ?? undefined;
    if (found === this.target) return;
    this.close();
    if (!found) return;
    this.text.set(found.dataset['tip']!);
    this.target = this.tooltip().positionTarget = found;
    this.tooltip().open();
  }

  protected close(): void {
    // False skips the animation, so the tooltip is gone before it opens elsewhere.
    this.tooltip().close(false);
    this.target = undefined;
  }
}
