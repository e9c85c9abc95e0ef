/*
 * Checks how amounts of several kinds are written in two languages, with substitutes for the
 * session and the language service.
 */
import { TestBed } from '@angular/core/testing';
import { I18nService } from '../../../core/texts/i18n.service';
import { CurrentSession } from '../../../core/session/current-session';
import { CurrencyConverterComponent } from './currency-converter.component';

/**
 * Holds just the path that the component follows to a currency code when its `currency` input is
 * not set.
 */
const business = { relationships: { currency: { data: { attributes: { code: 'EUR' } } } } };

describe('CurrencyConverterComponent', () => {
  // 1.005 is stored slightly below its written value and rounds down to 1, while 0.125 is exact
  // and rounds up. Null and empty text count as 0; undefined and unreadable text show nothing.
  const cases: [value: unknown, language: string, expected: string][] = [
    [12, 'en', '€12'],
    [12.499, 'en', '€12.50'],
    ['7.1', 'en', '€7.10'],
    [1.005, 'en', '€1'],
    [0.125, 'en', '€0.13'],
    [-1240.5, 'en', '-€1,240.50'],
    [12.5, 'bg', '12,50 €'],
    ['', 'en', '€0'],
    [null, 'en', '€0'],
    [undefined, 'en', ''],
    ['free', 'en', ''],
  ];
  for (const [value, language, expected] of cases) {
    it(`writes ${JSON.stringify(value)} as "${expected}" (${language})`, async () => {
      TestBed.configureTestingModule({
        providers: [
          { provide: CurrentSession, useValue: { business: () => business } },
          { provide: I18nService, useValue: { language } },
        ],
      });
      const fixture = TestBed.createComponent(CurrencyConverterComponent);
      fixture.componentRef.setInput('value', value);
      await fixture.whenStable();
      // Number formats may use no-break spaces, which become plain ones here.
      expect((fixture.nativeElement as HTMLElement).textContent.replace(/\s/g, ' ')).toBe(expected);
    });
  }
});
