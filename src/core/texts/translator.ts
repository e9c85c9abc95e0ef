import { computed, inject, Injectable, Pipe, signal, type PipeTransform } from '@angular/core';
import { Catalogues, type Values } from './catalogues';

/** The language whose texts show. `I18nService` decides it. */
@Injectable({ providedIn: 'root' })
export class CurrentLanguage {
  readonly key = signal('en');
}

/**
 * Turns keys into texts. Each feature module has a translator of its own that looks into the feature's catalogue
 * first; the root's, which frames, toasts and data services get, begins with the shell's.
 */
@Injectable({ providedIn: 'root' })
export class Translator {
  readonly paths: readonly string[] = [];

  private readonly catalogues = inject(Catalogues);
  private readonly language = inject(CurrentLanguage);

  /** A new object whenever a text may have changed. */
  readonly state = computed(() => ({ language: this.language.key(), revision: this.catalogues.revision() }));

  translate(key: string, values?: Values): string {
    return this.catalogues.translate(key, values, this.state().language, this.paths);
  }
}

/** Shows the text of a key. Impure, because an open screen follows the language; the last text is kept. */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe implements PipeTransform {
  private readonly translator = inject(Translator);
  private last: readonly unknown[] = [];
  private text = '';

  transform(key: string | null | undefined, values?: Values): string {
    const current = [key, values, this.translator.state()];
    if (current.some((part, index) => part !== this.last[index])) {
      this.last = current;
      this.text = key ? this.translator.translate(key, values) : '';
    }
    return this.text;
  }
}
