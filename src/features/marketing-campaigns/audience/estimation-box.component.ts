/*
 * Displays the state of an audience count: a loader, a button to try again, or the result. It
 * keeps nothing itself but reads the signals of the `reach` object that its parent passes in, so
 * the box follows every count which that object makes. Loading is tested before failure, and a
 * missing or zero estimation reads as no match.
 */
import { formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { AudienceReach } from './audience-reach.service';

/** Says how many clients a campaign reaches. */
@Component({
  selector: 'vn-estimation-box',
  standalone: false,
  template: `
    @let data = reach().estimationData();
    @if (reach().loading()) {
      <vn-loader message="" [height]="28" [width]="28" />
    } @else if (reach().hasFailed()) {
      <vn-load-again (click)="reach().loadAgain()" />
    } @else {
      <vn-icon [name]="icons.group" />
      @if (data?.estimation) {
        {{
          '{percent}% of potential users are eligible for this campaign: {estimation} clients'
            | translate: { percent: percent(), estimation: data!.estimation }
        }}
      } @else {
        {{ 'No contacts match your selection.' | translate }}
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-12);
      min-height: 44px;
      padding: var(--space-8) var(--space-12);
      border-radius: var(--radius);
      background: var(--canvas);
      font: var(--type-paragraph-bold);
    }

    vn-loader,
    vn-load-again {
      flex: 1;
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class EstimationBoxComponent {
  readonly reach = input.required<AudienceReach>();

  protected readonly icons = IconsEnum;
  /**
   * Formatted in the `en-US` way whatever the language of the page, with exactly two decimals: 50
   * of 400 clients give 12.50, and 1 of 3 gives 33.33.
   */
  protected readonly percent = computed(() => {
    // Both numbers fall back to 0 while there is no estimation.
    const { estimation = 0, all = 0 } = this.reach().estimationData() ?? {};
    // A total of 0 must not be divided by, or the text would show no number.
    return all ? formatNumber((100 * estimation) / all, 'en-US', '1.2-2') : '0.00';
  });
}
