/*
 * Opens a reminder box some time after the session has loaded and closes it again, all through
 * signals and one timer. A load of the session starts the wait, and the end of the session or a
 * new load cancels it. Closing by the user first plays an animation and then falls back on the
 * same private reset.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { SessionEnd } from '../../../core/session/session-end';
import { DateTimeService } from '../../../core/time/date-time.service';
import { ToastService } from '../../../core/toast/toast.service';

/** Reminds a user whose e-mail address is not verified, once the account is more than two days old. */
@Injectable({ providedIn: 'root' })
export class VerifyEmailService {
  private readonly logger = new Logger('VerifyEmailService');
  private readonly http = inject(HttpClient);
  private readonly toasts = inject(ToastService);
  private readonly dates = inject(DateTimeService);
  private readonly session = inject(CurrentSession);

  private readonly showTime = 300_000;
  private readonly transitionTime = 350;
  /**
   * Holds the wait before the box opens and later the wait for the closing animation; close()
   * clears whichever was set last.
   */
  private timer?: ReturnType<typeof setTimeout>;

  readonly isEmailVerificationBoxClosed = signal(true);
  readonly getEmailVerificationCloseAnimation = signal(false);
  readonly toggleObservable = toObservable(this.isEmailVerificationBoxClosed);

  constructor() {
    inject(SessionEnd).subscribe(() => this.close());
  }

  /** Call it after every load of the session: the time counts from there. */
  initVerifyEmailBox(): void {
    // Starting from the closed state keeps a second load from leaving two countdowns running.
    this.close();
    const user = this.session.user()?.attributes;
    const twoDaysAgo = this.dates.localTime().subtract(2, 'day');
    // The comparison is strict: an account of 72 hours was created 24 hours before the limit and
    // passes, while one of 47 hours, or of exactly two days, gets no reminder.
    if (!user || user.email_verified_at || !twoDaysAgo.isAfter(user.created_at)) return;
    this.timer = setTimeout(() => this.isEmailVerificationBoxClosed.set(false), this.showTime);
  }

  closeEmailVerificationBox(): void {
    this.getEmailVerificationCloseAnimation.set(true);
    // The box stays in place while the animation runs; close() then hides it and resets the
    // animation flag for the next time.
    this.timer = setTimeout(() => this.close(), this.transitionTime);
  }

  resendVerification(): void {
    this.http.post<string[]>('auth/resend-verification', {}).subscribe({
      next: ([answer]) => {
        // Any other answer leaves the box open, so the user can ask again.
        if (answer !== 'ok') return;
        this.toasts.success('We`ve sent a new link for verification.');
        this.closeEmailVerificationBox();
      },
      error: (err: unknown) => this.logger.error('err', err),
    });
  }

  private close(): void {
    clearTimeout(this.timer);
    this.getEmailVerificationCloseAnimation.set(false);
    this.isEmailVerificationBoxClosed.set(true);
  }
}
