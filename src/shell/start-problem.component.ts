/*
 * Fills the window with the connection problem block under the application's root selector,
 * prepares the texts from the environment's own languages, and starts over with a full page reload
 * when that block emits retry.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { environment } from '../core/environment/environment';
import { I18nService } from '../core/texts/i18n.service';
import { ConnectionProblemComponent } from './connection-problem.component';

/** The whole application while its settings are out of reach. */
@Component({
  selector: 'app-root',
  imports: [ConnectionProblemComponent],
  template: `<app-connection-problem (retry)="loadPageAnew()" />`,
  styles: `
    :host {
      position: fixed;
      inset: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartProblemComponent {
  private readonly document = inject(DOCUMENT);

  constructor() {
    inject(I18nService).init(environment.defaultLanguage, environment.supportedLanguages);
  }

  protected loadPageAnew(): void {
    // Without a window there is no defaultView, and the call does nothing.
    this.document.defaultView?.location.reload();
  }
}
