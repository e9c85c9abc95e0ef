import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '../core/texts/translator';
import { FormButtonComponent, type ButtonWork } from '../kit/basics/button/form-button.component';
import { IconsEnum } from '../kit/basics/icon/icons.enum';

/** Stands in place of a page that could not be loaded, and offers to try again. */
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
  host: { role: 'alert' },
})
export class ConnectionProblemComponent {
  /** A translation key. */
  readonly text = input('No internet connection!');
  readonly loading = input<ButtonWork>(null);
  readonly retry = output();

  protected readonly icon = IconsEnum.refresh;
}
