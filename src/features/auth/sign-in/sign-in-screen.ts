/*
 * Carries a sign-in from the typed form to the page that was wanted, and leaves the template and
 * the messages for a status to subclasses. A login validates the form, sends its values, then
 * either navigates or reports the failure. Beside this, a pause in the form's changes starts a
 * comparison with the password input on the page, which brings filled-in values into the form.
 */
import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Directive, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { debounceTime, finalize } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { FormService } from '../../../kit/forms/form.service';
import { AuthenticationService } from '../authentication.service';
import { BotCheckError } from '../bot-check.service';
import { safeRedirect } from './wanted-page';

/**
 * Milliseconds without a further change in the form before the password input is read.
 */
const fillDelay = 500;

/** Signing in, the same in both layouts. Each layout has its template. */
@Directive()
export abstract class SignInScreen {
  protected readonly logger = new Logger('Login');
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly formService = inject(FormService);
  private readonly authentication = inject(AuthenticationService);
  protected readonly toasts = inject(ToastService);

  protected readonly icons = IconsEnum;
  /** Whoever was at work a moment ago wants to know why this page is here. */
  protected readonly subtitle = (inject(Location).getState() as { sessionEnded?: boolean } | null)?.sessionEnded
    ? 'Your session has ended. Sign in again to go on.'
    : 'Sign in to continue';
  protected readonly isLoading = signal(false);
  protected readonly form = this.createForm();

  constructor() {
    // Without an argument takeUntilDestroyed works only in an injection context such as this
    // constructor; login runs later and has to pass destroyRef.
    this.form.valueChanges
      .pipe(debounceTime(fillDelay), takeUntilDestroyed())
      .subscribe(() => this.takeOverFilledPassword());
  }

  protected async login(): Promise<void> {
    if (this.isLoading()) return;
    try {
      // A refused form arrives as a rejection, so the request below goes out only once this
      // resolves.
      await this.formService.isValid(this.form);
    } catch (err) {
      this.formService.showFirstFault(this.element);
      return this.logger.error('err', err);
    }
    this.isLoading.set(true);
    this.authentication
      .login(this.form.getRawValue())
      .pipe(
        finalize(() => {
          // Runs after success, after failure and when the page is destroyed, so the loading state
          // cannot outlast the request.
          this.form.markAsPristine();
          this.isLoading.set(false);
        }),
        // Whoever leaves the page does not want to be signed in any more.
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => {
          this.logger.debug('Successfully logged in');
          // Only a path with a single leading slash gets through: '/reports' stays, while
          // '//reports', 'reports' and a missing parameter become '/'.
          const wanted = safeRedirect(this.route.snapshot.queryParamMap.get('redirect'));
          void this.router.navigateByUrl(wanted, { replaceUrl: true });
        },
        error: (err: unknown) => {
          this.logger.error('Login error', err);
          if (err instanceof BotCheckError) this.toasts.error('Try again in a few minutes.');
          // Runs for each failure, also after the toast above. Whatever is not an HTTP response
          // counts as status 0, which Angular also gives to a request that got no answer.
          this.showError(err instanceof HttpErrorResponse ? err.status : 0);
        },
      });
  }

  /** Says what the pipeline's own messages leave out. */
  protected abstract showError(status: number): void;

  private createForm() {
    const text = (...rules: ValidatorFn[]) => new FormControl('', { nonNullable: true, validators: rules });
    return new FormGroup({
      username: text(Validators.required, Validators.email),
      password: text(Validators.required, Validators.minLength(6)),
      remember: new FormControl(true, { nonNullable: true }),
    });
  }

  /** Password managers may fill the field without telling the form. */
  private takeOverFilledPassword(): void {
    // Relies on the layout's template having an input inside an element with the class "password";
    // without one the value is undefined and the form stays as it is.
    const filled = this.element.querySelector<HTMLInputElement>('.password input')?.value;
    const { password } = this.form.controls;
    // Setting the value emits valueChanges and brings this method back once more; then both values
    // are equal and it stops.
    if (filled !== undefined && filled !== password.value) password.setValue(filled);
  }
}
