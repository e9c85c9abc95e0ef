import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CredentialsService } from '../../core/session/credentials.service';
import { CurrentSession } from '../../core/session/current-session';
import { TabChannel, type SessionChange } from '../../core/session/tab-channel';
import { Logger } from '../../core/log/logger';
import { StorageService } from '../../core/storage/storage.service';
import { isSignInPage, pageAfterSignIn } from './sign-in/wanted-page';

/** Keeps the tabs of a browser with one person: what happens to the session in one of them, the others follow. */
@Injectable({ providedIn: 'root' })
export class SessionTabs {
  private readonly logger = new Logger('SessionTabs');
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly tabs = inject(TabChannel);
  private readonly credentials = inject(CredentialsService);
  private readonly session = inject(CurrentSession);
  private readonly storage = inject(StorageService);

  start(): void {
    this.tabs.changes.subscribe((change) => this.follow(change));
  }

  private follow({ username, credentials, remember }: SessionChange): void {
    if (!this.credentials.isAuthenticated()) {
      // A half-filled registration stays; whoever only waits to sign in is signed in now.
      if (remember && isSignInPage(this.router)) this.loadAnew();
    } else if (credentials && username && this.isPresentUser(username)) {
      // The same person: what was typed here stays, and can be saved again.
      this.credentials.setCredentials(credentials, remember).catch((err: unknown) => this.logger.error('err', err));
    } else {
      this.loadAnew();
    }
  }

  private isPresentUser(username: string): boolean {
    return this.session.user()?.attributes.email.toLowerCase() === username.trim().toLowerCase();
  }

  /** Nothing in memory survives it, and what this window kept for itself goes too. */
  private loadAnew(): void {
    this.storage.forgetWindow();
    this.document.defaultView?.location.assign(pageAfterSignIn(this.router));
  }
}
