/*
 * Draws a small button with an icon, a translated word and a 'Download' tooltip. It has no output
 * and starts no download itself: the click bubbles up to the host element, where the parent can
 * listen for it. Being of type button, it doesn't submit a form around it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Downloads the invoice or proforma of a deposit: an icon above its word. */
@Component({
  selector: 'app-document-button',
  standalone: false,
  template: `
    <button class="button" type="button" [ngbTooltip]="'Download' | translate">
      <vn-icon [name]="icon()" />
      {{ label() | translate }}
    </button>
  `,
  styles: `
    .button {
      display: inline-grid;
      justify-items: center;
      min-width: 44px;
      min-height: 44px;
      padding: var(--space-4);
      border: 0;
      border-radius: var(--radius);
      background: none;
      color: var(--ink-2);
      font: var(--type-caption-bold);
      cursor: pointer;
    }

    .button:hover {
      background: var(--canvas);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentButtonComponent {
  /**
   * The name handed to vn-icon. Required, so a template that leaves it out does not compile.
   */
  readonly icon = input.required<string>();
  /** A translation key. */
  readonly label = input.required<string>();
}
