import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '../core/texts/translator';
import { FormButtonComponent, type ButtonWork } from '../kit/basics/button/form-button.component';
import { IconsEnum } from '../kit/basics/icon/icons.enum';

/** Stands in place of a page that could not be loaded. It tries again when asked to, and when the network is back. */
@Component({
  selector: 'app-connection-problem',
  imports: [FormButtonComponent, TranslatePipe],
  template: `
    <p>{{ text() | translate }}</p>
    <vn-form-button
      shape="icon"
      color="transparent"
      [icon]="icon"
      [ariaLabel]="'Refresh' | translate"
      [promise]="loading()"
      (click)="retry.emit()"
    />
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: var(--space-8);
      height: 100%;
      padding: var(--space-24);
      text-align: center;
      font: var(--type-placeholder);
    }

    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert', '(window:online)': 'pressRetry()' },
})
export class ConnectionProblemComponent {
  /** A translation key. */
  readonly text = input('No internet connection!');
  readonly loading = input<ButtonWork>(null);
  readonly retry = output();

  protected readonly icon = IconsEnum.refresh;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The button refuses a second attempt beside one that is on its way. */
  protected pressRetry(): void {
    this.element.querySelector('button')?.click();
  }
}
