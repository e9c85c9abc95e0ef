import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Plain frame around the content of a desktop page or dialog. */
@Component({
  selector: 'vn-d-card',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      max-width: 1026px;
      margin: 0 auto;
      padding: var(--space-8) var(--space-16);
      border: 1px solid var(--line);
      border-radius: var(--radius-large);
      background: var(--surface);
      box-shadow: var(--shadow-1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopCardComponent {}
