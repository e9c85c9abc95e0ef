/*
 * Presents the application to visitors on phones and offers sign-in and sign-up, unless the
 * introduction can be skipped. The constructor decides: outside a mobile window it leaves for the
 * login page at once, otherwise it looks up a stored mark and leaves if that is set. Both cases
 * end in skipIntro.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ColorEnum } from '../../../styles/style.enums';
import { Logger } from '../../../core/log/logger';
import { isMobile } from '../../../core/platform/is-mobile';
import { StorageService } from '../../../core/storage/storage.service';
import { introSlides } from '../frame/intro-slides';

const logger = new Logger('IntroComponent');

/** What the application is, for visitors on phones, and the two ways in. */
@Component({
  selector: 'app-intro',
  standalone: false,
  templateUrl: './intro.component.html',
  styleUrl: './intro.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntroComponent {
  protected readonly icons = IconsEnum;
  /**
   * An index, not a count: four slides give 3.
   */
  protected readonly lastSlide = introSlides.length - 1;
  protected readonly ways = [
    { id: 'sign-in-router', title: 'Sign In', link: '/auth/login', color: ColorEnum.primary },
    { id: 'sign-up-router', title: 'Sign Up', link: '/auth/register', color: ColorEnum.secondary },
  ] as const;
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);

  constructor() {
    // The window may have been widened since the phone's pages were loaded.
    if (!isMobile()) this.skipIntro();
    else void this.skipWhenCompleted();
  }

  /**
   * Replaces the history entry, so that Back does not return to an intro that would only skip
   * itself again.
   */
  protected skipIntro(): void {
    this.router
      .navigate(['/auth/login'], { queryParams: { redirect: 'intro-completed' }, replaceUrl: true })
      .catch((err: unknown) => logger.error('skip intro error', err));
  }

  /** Devices that carry this mark begin with the sign-in. */
  private async skipWhenCompleted(): Promise<void> {
    // The lookup is asynchronous, so the page may show briefly before it is skipped. If reading
    // fails, the error is logged and the intro simply stays.
    try {
      const isCompleted = await this.storage.get<unknown>('intro_completed', false, 'IntroComponent');
      // The stored value is of unknown type, so only a real true counts: 1 or 'true' would leave
      // the intro standing.
      if (isCompleted === true) this.skipIntro();
    } catch (err) {
      logger.debug('storage get intro error', err);
    }
  }
}
