import { DOCUMENT, inject, Injectable } from '@angular/core';
import { registerLocaleData } from '@angular/common';
import { firstValueFrom, Subject } from 'rxjs';
import { AppEventsEnum } from '../events/app-events.enum';
import { EventQueueService } from '../events/event-queue.service';
import { environment, type SupportedLanguage } from '../environment/environment';
import { Logger } from '../log/logger';
import { Catalogues } from './catalogues';
import { TranslationLoader, type CatalogueLoader } from './translation-loader';
import { CurrentLanguage } from './translator';

const storageKey = 'language';

const frameworkLocales: Record<string, () => Promise<{ default: unknown }>> = {
  en: () => import('@angular/common/locales/en'),
  bg: () => import('@angular/common/locales/bg'),
};

/** Decides which language the interface speaks, and fetches its texts. */
@Injectable({ providedIn: 'root' })
export class I18nService {
  /** Emits the chosen language at once; LANGUAGE_CHANGE follows when its texts are in use. */
  readonly languageChanged = new Subject<string>();

  private readonly logger = new Logger('I18nService');
  private readonly document = inject(DOCUMENT);
  private readonly loader = inject(TranslationLoader);
  private readonly catalogues = inject(Catalogues);
  private readonly current = inject(CurrentLanguage);
  private readonly events = inject(EventQueueService);
  private readonly loaders = new Map<string, CatalogueLoader>();
  private readonly pending = new Set<Promise<void>>();

  defaultLanguage = environment.defaultLanguage;
  supportedLanguages = environment.supportedLanguages;
  private wanted = environment.defaultLanguage;
  private remembers = false;
  /** Before, there is no language that somebody has read. */
  private hasBegun = false;

  constructor() {
    for (const loader of this.loader.forRoot()) this.loaders.set(loader.path, loader);
    this.document.documentElement.lang = 'en';
    this.document.defaultView?.addEventListener('online', () => void this.load(this.wanted));
  }

  init(defaultLanguage: string, supportedLanguages: readonly SupportedLanguage[]): void {
    this.defaultLanguage = defaultLanguage;
    this.supportedLanguages = supportedLanguages;
    this.remembers = true;
    this.language = '';
  }

  destroy(): void {
    this.remembers = false;
  }

  get language(): string {
    return this.current.key();
  }

  /** Takes a language or part of one ("en-GB"); the empty text means the stored one, else the browser's. */
  set language(wanted: string) {
    const language = this.resolve(wanted || localStorage.getItem(storageKey) || navigator.language);
    this.wanted = language;
    void this.use(language);
    this.document.documentElement.lang = language;
    frameworkLocales[language]?.()
      .then((data) => registerLocaleData(data.default, language))
      .catch((err: unknown) => this.logger.error('err', err));
    this.languageChanged.next(language);
  }

  getLanguageObject(): SupportedLanguage | undefined {
    return this.findLanguageByKey(this.language);
  }

  findLanguageByKey(key: string): SupportedLanguage | undefined {
    return this.supportedLanguages.find((language) => language.key.startsWith(key));
  }

  /** Adds a feature's texts, now and in every language chosen later. */
  addCatalogue(loader: CatalogueLoader): void {
    this.loaders.set(loader.path, loader);
    void this.load(this.wanted);
  }

  /** Resolves when all texts asked for so far have come or failed. What failed before gets another chance. */
  async ready(): Promise<void> {
    if (!this.pending.size) void this.load(this.wanted);
    while (this.pending.size) await Promise.all(this.pending);
  }

  private resolve(candidate: string): string {
    const language =
      candidate && (this.findLanguageByKey(candidate) ?? this.findLanguageByKey(candidate.split('-')[0]!));
    if (language) return language.key;
    this.logger.debug('not supported', candidate);
    return this.defaultLanguage;
  }

  /** The old texts stay until the new ones are there. The language chosen last wins, whichever answers first. */
  private async use(language: string): Promise<void> {
    await this.load(language);
    if (this.wanted !== language) return;
    const former = this.current.key();
    if (this.hasBegun && this.speaks(former) && !this.speaks(language)) {
      // Without a connection its texts don't come. The old ones stay, and it can be chosen again.
      this.wanted = former;
      this.document.documentElement.lang = former;
      return;
    }
    this.hasBegun = true;
    this.current.key.set(language);
    if (this.remembers) localStorage.setItem(storageKey, language);
    this.events.publish(AppEventsEnum.languageChanged, language);
  }

  private speaks(language: string): boolean {
    return this.catalogues.has(language, 'shell/base');
  }

  private load(language: string): Promise<void> {
    const missing = [...this.loaders.values()].filter(({ path }) => !this.catalogues.has(language, path));
    // Identifiers that Bulgarian lacks, such as the states of tickets, are shown in English.
    const variables = this.loaders.get('shell/variables')!;
    const work = Promise.all([
      ...missing.map((loader) => this.fetch(loader, language)),
      ...(this.catalogues.has('en', variables.path) ? [] : [this.fetch(variables, 'en')]),
    ]).then(() => undefined);
    this.pending.add(work);
    void work.then(() => this.pending.delete(work));
    return work;
  }

  /** Keys of a catalogue that does not come show themselves, which mostly is their English text. */
  private async fetch(loader: CatalogueLoader, language: string): Promise<void> {
    try {
      this.catalogues.add(language, loader.path, await firstValueFrom(loader.getTranslation(language)));
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
