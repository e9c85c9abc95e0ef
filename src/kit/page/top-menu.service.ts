import { Injectable, signal } from '@angular/core';
import { Logger } from '../../core/log/logger';

/** The title of the current page, a translation key. Screens set it, the desktop top bar shows it. */
@Injectable({ providedIn: 'root' })
export class TopMenuService {
  private readonly logger = new Logger('TopMenuService');
  private readonly current = signal('');
  readonly title = this.current.asReadonly();

  constructor() {
    this.logger.info('Init...');
  }

  setTitle(title: string): void {
    this.current.set(title);
  }
}
