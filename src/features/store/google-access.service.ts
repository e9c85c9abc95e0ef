import { inject, Injectable } from '@angular/core';
import { environment } from '../../core/environment/environment';
import { ScriptLoader } from '../../core/tracking/script-loader';

interface CodeClient {
  requestCode(): void;
}

interface GoogleAccounts {
  accounts: {
    oauth2: {
      initCodeClient(settings: {
        client_id: string;
        scope: string;
        ux_mode: 'popup';
        callback: (answer: { code?: string; error?: string }) => void;
        error_callback: (err: { type: string }) => void;
      }): CodeClient;
    };
  };
}

const calendarScopes = [
  'https://www.googleapis.com/auth/calendar',
  'https://www.googleapis.com/auth/calendar.events',
].join(' ');

/** Asks the user's Google account for lasting access to its calendar. */
@Injectable({ providedIn: 'root' })
export class GoogleAccessService {
  private readonly scripts = inject(ScriptLoader);

  /** Call it ahead of time: browsers open the window of Google only right after a click. */
  async prepare(): Promise<void> {
    if (environment.google_login_provider.clientId) await this.scripts.load('https://accounts.google.com/gsi/client');
  }

  /** Resolves with a code that the server can use once. Rejects when the user does not agree. */
  async requestCalendarCode(): Promise<string> {
    await this.prepare();
    // The maps of Google live under the same name.
    const { google } = globalThis as { google?: Partial<GoogleAccounts> };
    const accounts = google?.accounts;
    if (!accounts) throw new Error('The sign-in with Google is not available.');
    return new Promise((resolve, reject) => {
      accounts.oauth2
        .initCodeClient({
          client_id: environment.google_login_provider.clientId,
          scope: calendarScopes,
          ux_mode: 'popup',
          callback: ({ code, error }) => (code ? resolve(code) : reject(new Error(error))),
          error_callback: ({ type }) => reject(new Error(type)),
        })
        .requestCode();
    });
  }
}
