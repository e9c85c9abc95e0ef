import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { PlatformService } from '../platform/platform.service';

/** Hands tokens of other services, for push messages or calendars, to the server for the signed-in user. */
@Injectable({ providedIn: 'root' })
export class TokensService {
  private readonly http = inject(HttpClient);
  private readonly platform = inject(PlatformService);

  send(provider: string, token: string, refreshToken: string | null = null): Observable<unknown> {
    const body = { provider, token, refresh_token: refreshToken, platforms: this.platform.platforms() };
    return this.http.post('auth/user-token', body);
  }
}
