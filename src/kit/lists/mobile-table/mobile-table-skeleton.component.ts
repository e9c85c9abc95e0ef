/*
 * Draws grey rows inside one status element, whose translated label tells screen readers that
 * something is loading.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';

/** Grey blocks where the rows of a phone list will stand. */
@Component({
  selector: 'vn-mobile-table-skeleton',
  imports: [TranslatePipe],
  template: `
    <div role="status" [attr.aria-label]="'Loading...' | translate">
      @for (row of places(); track row) {
        <div class="row">
          @if (avatar()) {
            <span class="avatar"></span>
          }
          <span class="texts"><span class="title"></span><span class="subtitle"></span></span>
          <span class="icon"></span>
        </div>
      }
    </div>
  `,
  styleUrl: './mobile-table-skeleton.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTableSkeletonComponent {
  readonly rows = input(10);
  /** For lists of people. */
  readonly avatar = input(false);

  protected readonly places = computed(() => Array.from({ length: this.rows() }, (_place, index) => index));
}
