import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { CredentialsService } from '../../core/session/credentials.service';
import { environment } from '../../core/environment/environment';
import { Logger } from '../../core/log/logger';

/** Signs requests to the application's own server, and none to any other. */
@Injectable()
export class ApiTokenInterceptor implements HttpInterceptor {
  private readonly credentials = inject(CredentialsService);

  constructor() {
    new Logger('ApiTokenInterceptor').debug('init');
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const record = this.credentials.credentials;
    if (!record || !isApi(request.url)) return next.handle(request);
    const Authorization = `${record.token_type} ${record.access_token}`;
    return next.handle(request.clone({ setHeaders: { Authorization } }));
  }
}

/** The address ends with "/", so that no other host can begin with it. */
function isApi(url: string): boolean {
  return environment.api.url !== '' && url.startsWith(environment.api.url);
}
