/*
 * Shows the page of the current route. The languages are handed over in the constructor, which
 * runs before the outlet is rendered.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../environment/environment';
import { I18nService } from '../i18n/i18n.service';

@Component({
  selector: 'app-root',
  standalone: false,
  template: '<router-outlet />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent {
  constructor() {
    inject(I18nService).init(environment.defaultLanguage, environment.supportedLanguages);
  }
}
