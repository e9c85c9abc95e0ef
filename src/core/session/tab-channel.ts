import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import type { Credentials } from './credentials.service';

/** What happened to the session in another tab. */
export interface SessionChange {
  /** Who has signed in: the e-mail address as typed. Nobody after a sign-out. */
  username?: string;
  credentials?: Credentials;
  /** False when the session ends with the window of that tab. */
  remember?: boolean;
}

/** Carries changes of the session between the tabs of one browser. No tab hears itself. */
@Injectable({ providedIn: 'root' })
export class TabChannel {
  private readonly channel = typeof BroadcastChannel === 'undefined' ? null : new BroadcastChannel('session');

  readonly changes = new Observable<SessionChange>((subscriber) => {
    const listener = ({ data }: MessageEvent<SessionChange>) => subscriber.next(data);
    this.channel?.addEventListener('message', listener);
    return () => this.channel?.removeEventListener('message', listener);
  });

  tell(change: SessionChange): void {
    this.channel?.postMessage(change);
  }
}
