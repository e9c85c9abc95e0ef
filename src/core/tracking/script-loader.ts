import { DOCUMENT, inject, Injectable } from '@angular/core';

/** Puts scripts of outside services into the page, each once. A failed one is fetched again at the next call. */
@Injectable({ providedIn: 'root' })
export class ScriptLoader {
  private readonly document = inject(DOCUMENT);
  private readonly scripts = new Map<string, Promise<void>>();

  load(url: string): Promise<void> {
    let script = this.scripts.get(url);
    if (!script) {
      script = this.insert(url);
      this.scripts.set(url, script);
      script.catch(() => this.scripts.delete(url));
    }
    return script;
  }

  private insert(url: string): Promise<void> {
    return new Promise((resolve, reject) => {
      const element = this.document.createElement('script');
      element.src = url;
      element.async = true;
      element.addEventListener('load', () => resolve());
      element.addEventListener('error', () => {
        element.remove();
        reject(new Error(`The script ${url} did not load.`));
      });
      this.document.head.append(element);
    });
  }
}
