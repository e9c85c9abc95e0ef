/*
 * Draws a row of tabs and keeps the index of the chosen one in a model that a parent can bind both
 * ways. A click sets it directly, while the arrow keys go through step(), which clicks the
 * neighbouring button, so both ways end in the same handler.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, model } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';

/** The tabs over a list, as wide as each other, each with how much waits in it. */
@Component({
  selector: 'app-list-tabs',
  imports: [TranslatePipe],
  template: `
    @for (tab of tabs(); track tab.name) {
      <button
        class="tab"
        type="button"
        role="tab"
        [class.chosen]="$index === chosen()"
        [attr.aria-selected]="$index === chosen()"
        [tabIndex]="$index === chosen() ? 0 : -1"
        (click)="chosen.set($index)"
        (keydown.arrowleft)="step(-1)"
        (keydown.arrowright)="step(1)"
      >
        {{ tab.name | translate }}
        @if (tab.count > 0) {
          <span class="count">{{ tab.count }}</span>
        }
      </button>
    }
  `,
  styleUrl: './list-tabs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'tablist' },
})
export class ListTabsComponent {
  /** `name` is a translation key. */
  readonly tabs = input.required<readonly { name: string; count: number }[]>();
  /** Counted from 0. */
  readonly chosen = model(0);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected step(by: 1 | -1): void {
    // At either end there is no such button: index -1, or 2 of two tabs, gives undefined, and the
    // choice stays instead of wrapping round.
    const button = this.element.querySelectorAll('button')[this.chosen() + by];
    button?.focus();
    button?.click();
  }
}
