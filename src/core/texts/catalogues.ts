import { Injectable, signal } from '@angular/core';
import type { IntlMessageFormat } from 'intl-messageformat';
import englishBase from '../../i18n/shell/en/base.json';

export type Catalogue = Record<string, string>;

/** Values for the placeholders of a text. */
export type Values = Record<string, unknown>;

const shellPaths = ['shell/variables', 'shell/base'];

/** The texts that have been loaded, by language and catalogue, and the one order in which a key is looked up. */
@Injectable({ providedIn: 'root' })
export class Catalogues {
  private readonly texts = new Map<string, Map<string, Catalogue>>([['en', new Map([['shell/base', englishBase]])]]);
  private readonly formats = new Map<string, IntlMessageFormat>();
  private Format?: typeof IntlMessageFormat;
  /** Goes up with every catalogue, so that shown texts know when to look again. */
  readonly revision = signal(0);

  add(language: string, path: string, catalogue: Catalogue): void {
    const ofLanguage = this.texts.get(language) ?? new Map<string, Catalogue>();
    this.texts.set(language, ofLanguage.set(path, catalogue));
    this.revision.update((count) => count + 1);
  }

  has(language: string, path: string): boolean {
    return this.texts.get(language)?.has(path) ?? false;
  }

  /**
   * The screen's own catalogues win, then those of the shell, then all others by their paths; after that the same in
   * English. What no catalogue holds, such as a name that somebody typed, comes back as it is.
   */
  translate(key: string, values: Values | undefined, language: string, ownPaths: readonly string[]): string {
    for (const candidate of new Set([language, 'en'])) {
      const text = this.find(key, candidate, ownPaths);
      if (text !== undefined) return text.includes('{') ? this.format(text, values, candidate) : text;
    }
    return key;
  }

  private find(key: string, language: string, ownPaths: readonly string[]): string | undefined {
    const catalogues = this.texts.get(language);
    if (!catalogues) return undefined;
    const first = [...ownPaths, ...shellPaths];
    const others = [...catalogues.keys()].filter((path) => !first.includes(path)).sort();
    for (const path of [...first, ...others]) {
      const catalogue = catalogues.get(path);
      if (catalogue && Object.hasOwn(catalogue, key)) return catalogue[key];
    }
    return undefined;
  }

  /** Texts with placeholders need a library that the first page does without. */
  async loadFormats(): Promise<void> {
    if (this.Format) return;
    this.Format = (await import('intl-messageformat')).IntlMessageFormat;
    this.revision.update((count) => count + 1);
  }

  private format(text: string, values: Values | undefined, language: string): string {
    if (!this.Format) {
      void this.loadFormats();
      return text;
    }
    const id = `${language}:${text}`;
    try {
      const format = this.formats.get(id) ?? new this.Format(text, language, undefined, { ignoreTag: true });
      this.formats.set(id, format);
      return format.format(values) as string;
    } catch {
      // A value is missing: the raw text says more than nothing.
      return text;
    }
  }
}
