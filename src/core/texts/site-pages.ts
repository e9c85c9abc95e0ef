import { inject, Injectable } from '@angular/core';
import { settings } from '../environment/environment';
import { CurrentLanguage } from './translator';

/**
 * Where the operator's own pages stand in the user's language; empty without such a page. An address that a catalogue
 * gives goes before the one of the settings.
 */
@Injectable({ providedIn: 'root' })
export class SitePages {
  private readonly language = inject(CurrentLanguage);

  help(address = ''): string {
    return address || this.inLanguage(settings.helpUrl && `${settings.helpUrl}:language/`);
  }

  terms(address = ''): string {
    return address || this.inLanguage(settings.termsUrl);
  }

  privacyPolicy(address = ''): string {
    return address || this.inLanguage(settings.privacyUrl);
  }

  private inLanguage(address: string): string {
    return address.replace(':language', this.language.key());
  }
}
