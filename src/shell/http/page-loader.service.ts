import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { computed, inject, Injectable, signal } from '@angular/core';
import { finalize, type Observable } from 'rxjs';

/** Counts what the application is waiting for: requests and changes of page. */
@Injectable({ providedIn: 'root' })
export class PageLoaderService {
  private readonly running = signal(0);
  readonly isVisible = computed(() => this.running() > 0);

  /** Call what it gives when the work has ended. */
  begin(): () => void {
    this.running.update((count) => count + 1);
    let hasEnded = false;
    return () => {
      if (!hasEnded) this.running.update((count) => count - 1);
      hasEnded = true;
    };
  }
}

@Injectable()
export class PageLoaderInterceptor implements HttpInterceptor {
  private readonly loader = inject(PageLoaderService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(finalize(this.loader.begin()));
  }
}
