import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The usual inner space of a card. */
@Component({
  selector: 'vn-card-body',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: var(--space-8) var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardBodyComponent {}
