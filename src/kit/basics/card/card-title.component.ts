import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The title of a card, in its header. */
@Component({
  selector: 'vn-card-title',
  template: '<ng-content />',
  styles: `
    :host {
      font: var(--type-secondary-headline);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardTitleComponent {}
