import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Directive, ElementRef, inject, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { concatMap, finalize, tap } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { FormService } from '../../../kit/forms/form.service';
import type { Country } from '../../../records/country';
import { BotCheckError } from '../bot-check.service';
import { NewAccountService } from './new-account.service';
import { prefill } from './prefill';
import type { SignUpForm } from './sign-up-form';
import { VisitorPlaceService } from './visitor-place.service';

/** Signing up, the same in both layouts. Each layout has its template. */
@Directive()
export abstract class SignUpScreen implements OnInit {
  private readonly logger = new Logger('app-register');
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly toasts = inject(ToastService);
  private readonly tracking = inject(TrackingService);
  private readonly formService = inject(FormService);
  private readonly visitorPlace = inject(VisitorPlaceService);
  private readonly newAccount = inject(NewAccountService);

  protected readonly registerForm = this.createForm();
  protected readonly countries = signal<readonly Country[]>([]);
  protected readonly selectedCountry = signal<Country | undefined>(undefined);
  protected readonly selectedTimezone = signal('');
  protected readonly isZoneOpen = signal(false);
  /** Counts up when the fields have to ask for their choices again. */
  protected readonly attempt = signal(1);
  /** From the press until the new user has left the page: a second press would ask for a second account. */
  protected readonly isBusy = signal(false);

  /** What the city holds when nobody knows it: null reaches the server, undefined does not. */
  protected abstract readonly unknownCity: null | undefined;
  protected abstract createForm(): SignUpForm;

  ngOnInit(): void {
    this.loadDataFromServer();
  }

  protected async register(): Promise<void> {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    try {
      if (!this.newAccount.isCreated()) await this.formService.isValid(this.registerForm);
    } catch {
      this.isBusy.set(false);
      return this.helpOn();
    }
    this.newAccount
      .signUp(this.registerForm.getRawValue())
      .pipe(
        tap(() => {
          this.toasts.success('Registration completed successfully!');
          this.tracking.registration();
        }),
        concatMap(() => this.router.navigateByUrl('/welcome', { replaceUrl: true })),
        finalize(() => this.isBusy.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: (err: unknown) => this.tellWhy(err) });
  }

  private loadDataFromServer(): void {
    this.visitorPlace
      .get()
      .pipe(
        finalize(this.formService.awaitChoices(this.registerForm.controls.country)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (place) => {
          this.countries.set(place.countries);
          const { country, timezone } = prefill(this.registerForm, place, this.unknownCity);
          this.selectedCountry.set(country);
          if (timezone) this.selectedTimezone.set(timezone);
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** The form was refused: nothing that is wrong may stay out of sight or out of reach. */
  private helpOn(): void {
    const { country, language, timezone, currency } = this.registerForm.controls;
    if ([country, language, timezone, currency].some(({ invalid }) => invalid)) this.isZoneOpen.set(true);
    this.formService.showFirstFault(this.element);
    if (this.countries().length) return;
    // Where this list has failed, the choices of the fields mostly have too.
    this.attempt.update((count) => count + 1);
    this.loadDataFromServer();
  }

  /** Says what the pipeline's own messages leave out. */
  private tellWhy(err: unknown): void {
    this.logger.error('err', err);
    if (err instanceof BotCheckError) this.toasts.error('Try again in a few minutes.');
    if (err instanceof HttpErrorResponse && err.status === 401) {
      this.toasts.error('Username or password is incorrect.');
    }
  }
}
