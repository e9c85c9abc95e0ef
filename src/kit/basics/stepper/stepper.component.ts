/*
 * Lays two icon buttons around projected content and turns a press on either into a signed step.
 * It keeps no position and knows no limits: the parent that hears the step decides what it leads
 * to.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../button/form-button.component';
import { IconsEnum } from '../icon/icons.enum';

/** One step back or on. What is shown stands between the two buttons. */
@Component({
  selector: 'vn-stepper',
  imports: [FormButtonComponent, TranslatePipe],
  template: `
    <vn-form-button shape="icon" [icon]="icons.back" [ariaLabel]="previous() | translate" (click)="step.emit(-1)" />
    <ng-content />
    <vn-form-button shape="icon" [icon]="icons.next" [ariaLabel]="next() | translate" (click)="step.emit(1)" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepperComponent {
  /** Translation keys: what the buttons lead to. */
  readonly previous = input.required<string>();
  readonly next = input.required<string>();
  /**
   * -1 for back and 1 for on, so a parent can use it as an amount: the month stepper adds it to
   * its month as it is.
   */
  readonly step = output<1 | -1>();

  protected readonly icons = IconsEnum;
}
