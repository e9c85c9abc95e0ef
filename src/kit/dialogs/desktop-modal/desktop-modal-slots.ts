/*
 * Gives a dialog's content two places: a body that takes the free height and scrolls, and a footer
 * that keeps its own height. The footer's styles are global, because they must reach the projected
 * buttons, which belong to the screen's template; its host class keeps them to the footer.
 */
import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';

/**
 * `min-height: 0` lets the body become lower than its content, which then scrolls inside it while
 * the footer stays in view.
 */
@Component({
  selector: 'vn-desktop-modal-body',
  template: '<ng-content />',
  styles: `
    :host {
      flex: 1 1 auto;
      min-height: 0;
      padding: var(--space-24);
      overflow-y: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopModalBodyComponent {}

/** The first button at the left end, the last at the right; a lone one at the right. */
@Component({
  selector: 'vn-desktop-modal-footer',
  template: '<ng-content />',
  styles: `
    .desktop-modal-footer {
      flex: none;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      padding: var(--space-8) 20px;
      border-top: 1px solid var(--line);
    }

    :is(.desktop-modal-footer, .desktop-modal-footer > vn-form-footer) > * {
      margin: 0.25rem;
    }

    :is(.desktop-modal-footer, .desktop-modal-footer > vn-form-footer) > :last-child:not(vn-form-footer) {
      display: grid;
      min-width: 180px;
      margin-inline-start: auto;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'desktop-modal-footer' },
})
export class DesktopModalFooterComponent {}
