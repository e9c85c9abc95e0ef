import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { MobileHeaderButtonComponent } from '../../../kit/page/mobile-page/mobile-header-button.component';
import { LayoutEnum } from '../../../styles/style.enums';

/** An icon button over a report, like the filter button beside it. Callers listen to the click of its own element. */
@Component({
  selector: 'app-report-button',
  imports: [FormButtonComponent, MobileHeaderButtonComponent, NgbTooltip],
  template: `
    @if (isMobile) {
      <vn-mobile-header-button right [icon]="icon()" [ariaLabel]="label()" />
    } @else {
      <!-- An open tooltip would go on with what the button did before. -->
      <vn-form-button
        #tooltip="ngbTooltip"
        shape="square"
        outline="white"
        [icon]="icon()"
        [ariaLabel]="label()"
        [ngbTooltip]="label()"
        (click)="tooltip.close()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportButtonComponent {
  /** A value of `IconsEnum`. */
  readonly icon = input.required<string>();
  /** A translated text. */
  readonly label = input.required<string>();

  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
}
