/*
 * Runs the request for a reset mail: submit validates the form, posts the address, shows the
 * server's message and goes to the login page. Subclasses bring the template and the logger. The
 * latest subscription is kept in a signal and doubles as the sign that a request is under way.
 */
import { HttpClient } from '@angular/common/http';
import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import type { Subscription } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { type Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { FormService } from '../../../kit/forms/form.service';

/** Asks for a mail with which a new password can be chosen, the same in both layouts. */
@Directive()
export abstract class ForgottenPasswordScreen {
  protected abstract readonly logger: Logger;
  private readonly http = inject(HttpClient);
  private readonly router = inject(Router);
  private readonly toasts = inject(ToastService);
  private readonly formService = inject(FormService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly icons = IconsEnum;
  protected readonly request = signal<Subscription | null>(null);
  protected readonly form = new FormGroup({
    email: new FormControl<string | null>(null, [Validators.required, Validators.email]),
  });

  protected async submit(): Promise<void> {
    // An open subscription still waits for its answer, so a second submit is dropped. Null
    // (nothing sent yet) and a closed one (answered or failed) let it through, so a failed request
    // can be tried again.
    if (this.request()?.closed === false) return;
    try {
      // A rejection ends the submit here, before anything is sent.
      await this.formService.isValid(this.form);
    } catch (err) {
      return this.logger.error('err', err);
    }
    // Destroying the page ends the subscription, which aborts a pending request: no toast and no
    // navigation follow a visitor who has already left.
    this.request.set(
      this.http
        .post<{ message: string }>('auth/forgot-password', this.form.value)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe({
          next: ({ message }) => {
            this.toasts.success(message);
            void this.router.navigate(['/auth/login']);
          },
          error: (err: unknown) => this.logger.error('err', err),
        }),
    );
  }
}
