import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, from, mergeMap, throwError, type Observable } from 'rxjs';
import { AuthenticationService } from '../../features/auth/authentication.service';
import { environment } from '../../core/environment/environment';
import { Translator } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { ToastService } from '../../core/toast/toast.service';
import { errorMessages, readBody } from './error-messages';

/** Tells the user about every failed request in one place. The caller still gets the failure, unchanged. */
@Injectable()
export class ErrorHandlerInterceptor implements HttpInterceptor {
  private readonly logger = new Logger('ErrorHandlerInterceptor');
  private readonly toasts = inject(ToastService);
  private readonly translator = inject(Translator);
  // Both send requests themselves, so they cannot be there before this interceptor.
  private readonly injector = inject(Injector);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(catchError((err: unknown) => this.errorHandler(err)));
  }

  private errorHandler(err: unknown): Observable<never> {
    if (!environment.production) this.logger.error('Request error', err);
    if (!(err instanceof HttpErrorResponse)) return throwError(() => err);
    if (err.status === 401) {
      this.signOut();
      return throwError(() => err);
    }
    return from(readBody(err)).pipe(
      mergeMap((body) => {
        for (const { message, title, rest } of errorMessages(err, body)) {
          this.toasts.error(rest ? this.translator.translate(message) + rest : message, title);
        }
        return throwError(() => err);
      }),
    );
  }

  private signOut(): void {
    const router = this.injector.get(Router);
    this.injector
      .get(AuthenticationService)
      .logout(false)
      .subscribe({ error: (err: unknown) => this.logger.error('err', err) });
    void router.navigate(['/auth/login'], { queryParams: { redirect: wantedUrl(router) }, replaceUrl: true });
  }
}

/** On the sign-in page the page wanted before stays wanted. */
function wantedUrl(router: Router): string {
  const url = router.parseUrl(router.url);
  const isSignIn = router.url.split('?')[0] === '/auth/login';
  return isSignIn ? ((url.queryParams['redirect'] as string | undefined) ?? '/') : router.url;
}
