/*
 * Assembles the root module and starts the application with its root component. There is no
 * Zone.js, so a plain field changed in a timer or promise does not refresh a view by itself;
 * signals do. `environment.sw` decides whether the service worker is registered.
 */
import { provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { NgModule, provideZonelessChangeDetection } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { ServiceWorkerModule } from '@angular/service-worker';
import { environment } from '../environment/environment';
import { AppRoutingModule } from './app-routing.module';
import { AppComponent } from './app.component';

@NgModule({
  declarations: [AppComponent],
  imports: [BrowserModule, ServiceWorkerModule.register('./sw.js', { enabled: environment.sw }), AppRoutingModule],
  providers: [provideZonelessChangeDetection(), provideHttpClient(withInterceptorsFromDi())],
  bootstrap: [AppComponent],
})
export class AppModule {}
