import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/common';
import type { Observable } from 'rxjs';
import { Logger } from '../log/logger';

type PlatformName = Parameters<Platform['is']>[0];

/** What the application runs on. Layouts are chosen by the layout rule `isMobile`, not by these facts. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  private readonly logger = new Logger('PlatformService');
  private readonly platform = inject(Platform);

  ready(): Promise<string> {
    return this.platform.ready();
  }

  /** The application came back to the foreground inside the native shell. */
  resume(): Observable<unknown> {
    return this.platform.resume;
  }

  isMobile(): boolean {
    return this.logged('isMobile:', this.is('mobile'));
  }

  isTablet(): boolean {
    return this.logged('isTablet:', this.is('tablet'));
  }

  isDesktop(): boolean {
    return this.logged('isDesktop:', this.is('desktop'));
  }

  /** True inside the native shell. */
  isHybrid(): boolean {
    return this.logged('isHybrid:', this.is('hybrid'));
  }

  isIOS(): boolean {
    return this.is('ios');
  }

  isAndroid(): boolean {
    return this.is('android');
  }

  is(name: PlatformName): boolean {
    return this.platform.is(name);
  }

  platforms(): string[] {
    return [...this.platform.platforms()];
  }

  private logged(question: string, answer: boolean): boolean {
    this.logger.info(question, answer);
    return answer;
  }
}
