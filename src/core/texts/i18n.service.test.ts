/*
 * Drives the language service with a fake loader whose answers each test sets, so that texts can
 * come at once, late or not at all. Setting a language starts the loading; ready() waits for it,
 * and then the language in use, the stored one and the translated texts are compared. Translators
 * come from the root injector or from a small feature module.
 */
import { createNgModule, EnvironmentInjector, NgModule } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError, type Observable } from 'rxjs';
import { LayoutEnum } from '../../styles/style.enums';
import { environment } from '../environment/environment';
import { AppEventsEnum } from '../events/app-events.enum';
import { EventQueueService } from '../events/event-queue.service';
import type { Catalogue } from './catalogues';
import { I18nService } from './i18n.service';
import { LazyTranslationModule, translationForChild } from './lazy-translation.module';
import { TranslationLoader } from './translation-loader';
import { Translator } from './translator';

/** Answers with the catalogues given, by "bg/mobile/clients"; all others are empty. */
class FakeLoader extends TranslationLoader {
  /**
   * Looked up at the time of the request, so a test can replace an answer between two attempts.
   */
  answers: Record<string, Observable<Catalogue>> = {};

  override forRoot() {
    // The service needs both paths: it fetches the variables in English too, and takes a language
    // as available once its base is there.
    return ['shell/variables', 'shell/base'].map((path) => this.at(path));
  }

  override forModule(name: string, layout = LayoutEnum.mobile) {
    return this.at(`${layout}/${name}`);
  }

  private at(path: string) {
    // An empty catalogue counts as loaded, so a language without answers can still be chosen.
    return { path, getTranslation: (language = 'en') => this.answers[`${language}/${path}`] ?? of({}) };
  }
}

describe('I18nService', () => {
  let loader: FakeLoader;
  beforeEach(() => {
    localStorage.clear();
    loader = new FakeLoader();
    TestBed.configureTestingModule({ providers: [{ provide: TranslationLoader, useValue: loader }] });
  });

  const start = (browserLanguage = 'en-GB') => {
    // Has to come before init, which reads the browser's language when nothing is stored.
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(browserLanguage);
    const i18n = TestBed.inject(I18nService);
    i18n.init('en', environment.supportedLanguages);
    return i18n;
  };

  // A wanted language goes before the stored one, and that before the browser's. "b" matches the
  // start of "bg"; "de-DE" and then "de" match nothing, which gives the default "en". An
  // unsupported "fr" also gives the default, not the browser's "bg".
  const choices: [browser: string, stored: string, wanted: string, expected: string][] = [
    ['en-GB', '', '', 'en'],
    ['bg-BG', '', '', 'bg'],
    ['de-DE', '', '', 'en'],
    ['en-GB', 'bg', '', 'bg'],
    ['en-GB', '', 'b', 'bg'],
    ['bg-BG', '', 'fr', 'en'],
  ];
  for (const [browser, stored, wanted, expected] of choices) {
    it(`speaks ${expected} for "${wanted}" with "${stored}" stored in a browser set to ${browser}`, async () => {
      if (stored) localStorage.setItem('language', stored);
      const i18n = start(browser);
      if (wanted) i18n.language = wanted;
      await i18n.ready();

      expect(i18n.language).toBe(expected);
      expect(document.documentElement.lang).toBe(expected);
      expect(localStorage.getItem('language')).toBe(expected);
    });
  }

  it('keeps the language chosen last when an earlier one answers late', async () => {
    // Stays pending until the test emits, which keeps the Bulgarian load open.
    const late = new Subject<Catalogue>();
    loader.answers['bg/shell/base'] = late;
    const i18n = start();
    const published: unknown[] = [];
    TestBed.inject(EventQueueService)
      .on(AppEventsEnum.languageChanged)
      .subscribe(({ payload }) => published.push(payload));
    i18n.language = 'bg';
    i18n.language = 'en';
    // The load of "bg" finishes now, but "en" has become the wanted language, so it ends without
    // being put in use or published.
    late.next({ Save: 'Запази' });
    await i18n.ready();

    expect(i18n.language).toBe('en');
    expect(published).not.toContain('bg');
  });

  it('stays with the old language while the texts of the new one do not come', async () => {
    const i18n = start();
    // A first language must be in use before the failure: until then the service accepts one even
    // without its texts.
    await i18n.ready();
    loader.answers['bg/shell/base'] = throwError(() => new Error('offline'));
    i18n.language = 'bg';
    await i18n.ready();
    // The document's language had changed at once and was set back; the stored one was not
    // touched.
    expect([i18n.language, document.documentElement.lang, localStorage.getItem('language')]).toEqual([
      'en',
      'en',
      'en',
    ]);

    // The failed catalogue was not recorded, so choosing the language again requests it once more.
    loader.answers['bg/shell/base'] = of({ Save: 'Запази' });
    i18n.language = 'bg';
    await i18n.ready();
    expect(TestBed.inject(Translator).translate('Save')).toBe('Запази');
  });

  it('gives each feature its own words first, in every language chosen later', async () => {
    loader.answers = {
      'bg/shell/base': of({ Employees: 'На служителите', Save: 'Запази' }),
      'bg/desktop/working-hours': of({ Employees: 'Работно време' }),
    };
    const i18n = start();
    // Creating the module registers its catalogue with the service, so the later switch to "bg"
    // fetches that one as well.
    const feature = featureTranslator();
    i18n.language = 'bg';
    await i18n.ready();

    expect(feature.translate('Employees')).toBe('Работно време');
    expect(feature.translate('Save')).toBe('Запази');
    expect(TestBed.inject(Translator).translate('Employees')).toBe('На служителите');
  });

  it('shows the keys of a catalogue that does not come, and asks for it again', async () => {
    loader.answers['bg/shell/base'] = throwError(() => new Error('offline'));
    const i18n = start('bg-BG');
    await i18n.ready();

    expect(i18n.language).toBe('bg');
    expect(TestBed.inject(Translator).translate('Save')).toBe('Save');

    // The connection is back.
    loader.answers['bg/shell/base'] = of({ Save: 'Запази' });
    // Nothing is pending any more, so ready() itself starts another load of what is missing.
    await i18n.ready();
    expect(TestBed.inject(Translator).translate('Save')).toBe('Запази');
  });
});

function featureTranslator(): Translator {
  @NgModule({
    imports: [LazyTranslationModule],
    providers: [translationForChild('working-hours', LayoutEnum.desktop)],
  })
  class FeatureModule {}
  // With the test's injector as parent, the module shares the service and the catalogues, but has
  // its own translator.
  return createNgModule(FeatureModule, TestBed.inject(EnvironmentInjector)).injector.get(Translator);
}
