/*
 * Counts a request as running from the moment it is passed on until it completes, fails or is
 * cancelled, since `finalize` calls what `begin()` returned in all three cases.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import { PageLoaderService } from '../../core/code/page-loader.service';

@Injectable()
export class PageLoaderInterceptor implements HttpInterceptor {
  private readonly loader = inject(PageLoaderService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(finalize(this.loader.begin()));
  }
}
