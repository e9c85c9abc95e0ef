import { inject, Injectable } from '@angular/core';
import { environment } from '../../core/environment/environment';
import { ScriptLoader } from '../../core/tracking/script-loader';

interface BotCheckLibrary {
  ready(callback: () => void): void;
  execute(siteKey: string, options: { action: string }): Promise<string>;
}

declare global {
  var grecaptcha: BotCheckLibrary | undefined;
}

/** The check itself failed, whoever asked for it. */
export class BotCheckError extends Error {}

/** Asks the bot check for a token that the server accepts as sign of a person. Without a site key there is none. */
@Injectable({ providedIn: 'root' })
export class BotCheckService {
  private readonly scripts = inject(ScriptLoader);

  async token(action: 'signin' | 'signup'): Promise<string | null> {
    const siteKey = environment.google_recaptcha_site_key;
    if (!siteKey) return null;
    try {
      return await this.execute(siteKey, action);
    } catch (err) {
      throw new BotCheckError('The bot check failed.', { cause: err });
    }
  }

  private async execute(siteKey: string, action: string): Promise<string> {
    await this.scripts.load(`https://www.google.com/recaptcha/api.js?render=${encodeURIComponent(siteKey)}`);
    const library = globalThis.grecaptcha;
    if (!library) throw new Error('The bot check did not start.');
    await new Promise<void>((resolve) => library.ready(resolve));
    return library.execute(siteKey, { action });
  }
}
