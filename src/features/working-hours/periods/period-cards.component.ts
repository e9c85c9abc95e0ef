import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { ShiftPeriod } from '../schedule';

/** The periods that can be worked, to change and to remove. */
@Component({
  selector: 'app-period-cards',
  imports: [FormButtonComponent, TranslatePipe],
  template: `
    @for (period of periods(); track $index) {
      @let title = period.join(' - ');
      <div class="card">
        <button class="times" type="button" (click)="opened.emit($index)">{{ title }}</button>
        <vn-form-button
          color="danger"
          shape="icon"
          size="small"
          [ariaLabel]="('Remove shift' | translate) + ': ' + title"
          [icon]="icons.close"
          (click)="removed.emit($index)"
        />
      </div>
    }
  `,
  styleUrl: './period-cards.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Says what was added.
  host: { 'aria-live': 'polite' },
})
export class PeriodCardsComponent {
  readonly periods = input.required<readonly ShiftPeriod[]>();
  /** Both tell the place in the list, since it can hold the same times twice. */
  readonly opened = output<number>();
  readonly removed = output<number>();

  protected readonly icons = IconsEnum;
}
