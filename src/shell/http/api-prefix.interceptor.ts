import { Injectable } from '@angular/core';
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import type { Observable } from 'rxjs';
import { environment } from '../../core/environment/environment';

/** Requests are written without the server's address ("v1/reorder"); this puts it in front. */
@Injectable()
export class ApiPrefixInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isAbsolute = /^https?:/i.test(request.url);
    return next.handle(isAbsolute ? request : request.clone({ url: environment.api.url + request.url }));
  }
}
