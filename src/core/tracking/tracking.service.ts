/*
 * Passes each event to the pixel first and to analytics second, under the name that each of them
 * goes by: a registration is CompleteRegistration for the one and sign_up in the group auth for
 * the other.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from './analytics.service';
import { PixelService } from './pixel.service';

/** Reports sign-up, sign-in and sign-out. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly pixel = inject(PixelService);
  private readonly analytics = inject(AnalyticsService);

  registration(): void {
    this.pixel.trackCustom('CompleteRegistration');
    this.analytics.event('sign_up', 'auth');
  }

  login(): void {
    this.pixel.trackCustom('login');
    this.analytics.event('login', 'auth');
  }

  logout(): void {
    this.pixel.trackCustom('logout');
    this.analytics.event('logout', 'auth');
  }
}
