/*
 * Starts the full application, or only a page about the problem when no API address is set.
 */
import { provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication, platformBrowser } from '@angular/platform-browser';
import { environment } from './core/environment/environment';
import { secureStorage } from './core/storage/window-storage';
import { AppModule } from './shell/app.module';
import { StartProblemComponent } from './shell/start-problem.component';

// Comes before either start, so no component is created earlier.
secureStorage(window);
// Without its settings the application would send passwords to the site's own host.
const start = environment.api.url
  ? platformBrowser().bootstrapModule(AppModule)
  : bootstrapApplication(StartProblemComponent, { providers: [provideZonelessChangeDetection()] });
// Both starts return a promise, so one handler logs the failure of either.
start.catch((err: unknown) => console.error(err));
