/*
 * Assembles the browser application: HTTP with its interceptors, error handling, the service
 * worker and the two root components. Before those are created, the initializer starts reporting
 * and tracking and then waits for the stored credentials.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { ErrorHandler, inject, NgModule, provideAppInitializer, provideZonelessChangeDetection } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { ServiceWorkerModule } from '@angular/service-worker';
import { CredentialsService } from '../core/session/credentials.service';
import { ToastListComponent } from '../kit/basics/toast/toast-list.component';
import { environment } from '../core/environment/environment';
import { AcceptLanguageInterceptor } from './http/accept-language.interceptor';
import { ApiPrefixInterceptor } from './http/api-prefix.interceptor';
import { ApiTokenInterceptor } from './http/api-token.interceptor';
import { ErrorHandlerInterceptor } from './http/error-handler.interceptor';
import { PageLoaderInterceptor } from './http/page-loader.interceptor';
import { ErrorReportingService } from '../core/tracking/error-reporting.service';
import { HotjarService } from '../core/tracking/hotjar.service';
import { PixelService } from '../core/tracking/pixel.service';
import { AppRoutingModule } from './app-routing.module';
import { AppComponent } from './app.component';

/** A request meets them in this order, its answer in the reverse one. */
const interceptors = [
  PageLoaderInterceptor,
  ApiPrefixInterceptor,
  ErrorHandlerInterceptor,
  AcceptLanguageInterceptor,
  ApiTokenInterceptor,
];

/**
 * withInterceptorsFromDi makes HttpClient use the classes registered under HTTP_INTERCEPTORS, and
 * mapping the array keeps its order. ErrorHandler uses useExisting, so Angular reports to the same
 * instance that the initializer starts. Without zones, views refresh through signals and other
 * explicit notifications to Angular.
 */
@NgModule({
  imports: [BrowserModule, ServiceWorkerModule.register('./sw.js', { enabled: environment.sw }), AppRoutingModule],
  providers: [
    provideZonelessChangeDetection(),
    provideHttpClient(withInterceptorsFromDi()),
    ...interceptors.map((useClass) => ({ provide: HTTP_INTERCEPTORS, useClass, multi: true })),
    { provide: ErrorHandler, useExisting: ErrorReportingService },
    provideAppInitializer(() => {
      // Comes first, so that reporting has been started before the two services below. All
      // inject() calls must stay synchronous, since the injection context ends when this function
      // returns; Angular then holds back the bootstrap until the returned ready has settled.
      inject(ErrorReportingService).start();
      inject(PixelService).start();
      inject(HotjarService).start();
      // The first page depends on whether somebody is signed in.
      return inject(CredentialsService).ready;
    }),
  ],
  // The toasts stand beside the application: screen readers lose sight of it while a dialog is open.
  bootstrap: [AppComponent, ToastListComponent],
})
export class AppModule {}
