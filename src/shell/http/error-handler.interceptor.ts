import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, from, mergeMap, throwError, type Observable } from 'rxjs';
import { AuthenticationService } from '../../features/auth/authentication.service';
import { pageAfterSignIn } from '../../features/auth/sign-in/wanted-page';
import { CredentialsService } from '../../core/session/credentials.service';
import { environment } from '../../core/environment/environment';
import { Translator } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { isCutOff, isQuiet } from '../../json-api/guarding';
import { ToastService } from '../../core/toast/toast.service';
import { errorMessages, readBody } from './error-messages';

/** Tells the user about every failed request in one place. The caller still gets the failure, unchanged. */
@Injectable()
export class ErrorHandlerInterceptor implements HttpInterceptor {
  private readonly logger = new Logger('ErrorHandlerInterceptor');
  private readonly toasts = inject(ToastService);
  private readonly translator = inject(Translator);
  private readonly credentials = inject(CredentialsService);
  private readonly document = inject(DOCUMENT);
  // Both send requests themselves, so they cannot be there before this interceptor.
  private readonly injector = inject(Injector);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isAside = isQuiet();
    const token = this.credentials.credentials?.access_token;
    return next.handle(request).pipe(
      catchError((failure: unknown) => {
        const err = withoutFalseAnswer(failure);
        return isAside && !isCutOff(err) ? throwError(() => err) : this.errorHandler(err, token);
      }),
    );
  }

  private errorHandler(err: unknown, token: string | undefined): Observable<never> {
    if (!environment.production) this.logger.error('Request error', err);
    if (!(err instanceof HttpErrorResponse)) return throwError(() => err);
    if (err.status === 401) {
      // The refusal of a former token says nothing about whoever is signed in now. A sign-out ends the session by itself.
      const isSignOut = err.url?.endsWith('/auth/logout');
      if (!isSignOut && token === this.credentials.credentials?.access_token) void this.signOut();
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

  private async signOut(): Promise<void> {
    const router = this.injector.get(Router);
    const redirect = pageAfterSignIn(router);
    const sessionEnded = this.credentials.isAuthenticated();
    // A later refusal of the same session: its first one leads to the sign-in page, and says why.
    if (!sessionEnded && router.currentNavigation()?.extras.state?.['sessionEnded']) return;
    if (sessionEnded) {
      // Somebody has signed in elsewhere: the device's session is theirs, and this tab follows it.
      if (await this.credentials.isReplaced()) return this.document.defaultView?.location.reload();
      // The user has signed out meanwhile, which leads to a sign-in page without a way back.
      if (!this.credentials.isAuthenticated()) return;
      this.injector
        .get(AuthenticationService)
        .logout(false)
        .subscribe({ error: (err: unknown) => this.logger.error('err', err) });
    }
    await router.navigate(['/auth/login'], { queryParams: { redirect }, replaceUrl: true, state: { sessionEnded } });
  }
}

/** A success that is no JSON comes from something on the way, such as a hotel's sign-in page: there was no answer. */
function withoutFalseAnswer(err: unknown): unknown {
  if (!(err instanceof HttpErrorResponse) || err.status < 200 || err.status >= 300) return err;
  return new HttpErrorResponse({ status: 0, url: err.url ?? undefined, error: new ProgressEvent('error') });
}
