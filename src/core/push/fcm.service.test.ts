/*
 * Checks both directions of push messages: a received one becomes a toast, and the device's token
 * goes to the server, here a faked HTTP backend. The second test walks through the conditions of
 * `sendTokenToServer` in turn: a token without a user, then both, then a session that does not
 * last.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { User } from '../../records/users/user';
import { AppEventsEnum } from '../events/app-events.enum';
import { EventQueueService } from '../events/event-queue.service';
import { CurrentSession } from '../session/current-session';
import { StorageService } from '../storage/storage.service';
import { ToastService } from '../toast/toast.service';
import { FcmService } from './fcm.service';

describe('push messages', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] }));

  it('show what clients have typed as plain text, for a minute', () => {
    TestBed.inject(FcmService).showNotification({
      notification: { title: 'New booking', body: '<a href="x">Ana</a>' },
    });

    expect(TestBed.inject(ToastService).toasts()).toMatchObject([
      { title: 'New booking', options: { enableHtml: false, closeButton: true, timeOut: 60_000 } },
    ]);
  });

  it('can be sent once token and profile are there, whichever comes last', () => {
    const service = TestBed.inject(FcmService);
    const requests = TestBed.inject(HttpTestingController);
    service.init();
    // Tries to send at once and gives up for want of a user; the service keeps the token for the
    // next attempt.
    service.setToken('device');
    requests.expectNone('auth/user-token');

    // The user has to be set before the event, since the handler reads it when it runs.
    TestBed.inject(CurrentSession).user.set({} as User);
    TestBed.inject(EventQueueService).publish(AppEventsEnum.ProfileLoaded);
    expect(requests.expectOne('auth/user-token').request.body).toMatchObject({
      provider: 'fcm',
      token: 'device',
      refresh_token: null,
    });

    // A session that ends with its window would leave the device listening.
    TestBed.inject(StorageService).isLasting = false;
    // Token and user are still set, so `isLasting` alone holds the request back.
    service.sendTokenToServer();
    requests.expectNone('auth/user-token');
  });
});
