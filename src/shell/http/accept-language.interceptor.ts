/*
 * Sends a copy of the request on with an Accept-Language header that names the current language at
 * weight 0.9 and English behind it at 0.8; the language is read anew for each request.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { CurrentLanguage } from '../../core/texts/translator';

@Injectable()
export class AcceptLanguageInterceptor implements HttpInterceptor {
  private readonly language = inject(CurrentLanguage);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request.clone({ setHeaders: { 'Accept-Language': `${this.language.key()};q=0.9,en;q=0.8` } }));
  }
}
