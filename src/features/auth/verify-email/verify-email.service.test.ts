/*
 * Checks when the reminder opens and closes by moving a fake clock instead of waiting. The local
 * start function puts a user of a chosen age into CurrentSession, then begins the countdown as a
 * loaded session would. The tests read only the signal that says whether the box is closed.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { CurrentSession } from '../../../core/session/current-session';
import { SessionEnd } from '../../../core/session/session-end';
import type { User } from '../../../records/users/user';
import { VerifyEmailService } from './verify-email.service';

const hour = 3_600_000;
const fiveMinutes = 300_000;

describe('the reminder to verify the e-mail address', () => {
  beforeEach(() => {
    // The fake clock replaces Date as well as setTimeout, so the account's age and the countdown
    // are measured on the same clock. It has to be in place before start() reads Date.now().
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  });
  afterEach(() => vi.useRealTimers());

  const start = (hoursOld: number, verifiedAt: string | null = null) => {
    const created_at = new Date(Date.now() - hoursOld * hour).toISOString();
    TestBed.inject(CurrentSession).user.set({ attributes: { created_at, email_verified_at: verifiedAt } } as User);
    const service = TestBed.inject(VerifyEmailService);
    service.initVerifyEmailBox();
    return service;
  };

  it('comes five minutes after the session has loaded, for accounts older than two days', () => {
    const service = start(72);
    // One millisecond short of the delay the box must still be closed; the next millisecond opens
    // it.
    vi.advanceTimersByTime(fiveMinutes - 1);
    expect(service.isEmailVerificationBoxClosed()).toBe(true);
    vi.advanceTimersByTime(1);
    expect(service.isEmailVerificationBoxClosed()).toBe(false);

    service.closeEmailVerificationBox();
    // Closing is not immediate: the signal turns true only after the 350 ms of the closing
    // animation.
    vi.advanceTimersByTime(350);
    expect(service.isEmailVerificationBoxClosed()).toBe(true);
  });

  it('does not come for new accounts, verified addresses and people who have signed out', () => {
    for (const service of [start(47), start(72, '2026-01-01')]) {
      vi.advanceTimersByTime(fiveMinutes);
      expect(service.isEmailVerificationBoxClosed()).toBe(true);
    }
    // This account would get the reminder, so a box that is still closed after five minutes shows
    // that the end of the session cancelled the running timer.
    const service = start(72);
    TestBed.inject(SessionEnd).next();
    vi.advanceTimersByTime(fiveMinutes);
    expect(service.isEmailVerificationBoxClosed()).toBe(true);
  });
});
