import { ChangeDetectionStrategy, Component, input, ViewEncapsulation } from '@angular/core';

/** What stands at the right of the header. */
@Component({
  selector: 'vn-mobile-modal-header',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      align-items: center;
      margin-inline-start: auto;
    }

    /* Buttons bring their own space to the edge. */
    :host(:has(> vn-tag:last-child)) {
      padding-inline-end: 14px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileModalHeaderComponent {}

@Component({
  selector: 'vn-mobile-modal-body',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
    }

    :host(.padded) {
      padding: 0 var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.padded]': 'padding()' },
})
export class MobileModalBodyComponent {
  readonly padding = input(true);
}

/** The buttons side by side, as wide as each other; anything else gets a line of its own. */
@Component({
  selector: 'vn-mobile-modal-footer',
  template: '<ng-content />',
  styleUrl: './mobile-modal-footer.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'mobile-modal-footer' },
})
export class MobileModalFooterComponent {}
