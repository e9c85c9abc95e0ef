import { inject, Injectable, Injector } from '@angular/core';
import { I18nService } from '../core/texts/i18n.service';
import { CurrentSession } from '../core/session/current-session';

/** Changes the language, and keeps the choice on the profile of whoever is signed in. */
@Injectable({ providedIn: 'root' })
export class LanguageChoiceService {
  private readonly i18n = inject(I18nService);
  private readonly current = inject(CurrentSession);
  private readonly injector = inject(Injector);

  async change(key: string): Promise<void> {
    if (!this.current.user()) {
      this.i18n.language = key;
      return;
    }
    const { SessionService } = await import('./session.service');
    await this.injector.get(SessionService).changeLanguage(key);
  }
}
