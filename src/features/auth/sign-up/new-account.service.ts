import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, concatMap, defer, finalize, map, of, tap, throwError, type Observable } from 'rxjs';
import { ToastService } from '../../../core/toast/toast.service';
import type { JsonApiRecord } from '../../../json-api/json-api-record';
import { UsersService, type User } from '../../../records/users/user';
import { AuthenticationService, type SignIn } from '../authentication.service';
import { BotCheckService } from '../bot-check.service';
import type { SignUpValues } from './sign-up-form';

/** Creates an account with its first business and signs in. However often it is asked, there is one account. */
@Injectable()
export class NewAccountService {
  private readonly users = inject(UsersService);
  private readonly botCheck = inject(BotCheckService);
  private readonly authentication = inject(AuthenticationService);
  private readonly toasts = inject(ToastService);
  /** What to sign in with, once the server has the account. */
  private account: SignIn | null = null;
  /** The address of an account that the server may have created although its answer never came. */
  private unansweredEmail: string | null = null;

  /** Only the sign-in is left to do. */
  isCreated(): boolean {
    return this.account !== null;
  }

  signUp(values: SignUpValues): Observable<unknown> {
    const account = this.account ? of(this.account) : this.create(values);
    return account.pipe(concatMap((created) => this.authentication.login(created)));
  }

  private create(values: SignUpValues): Observable<SignIn> {
    const account = { username: values.email, password: values.password, remember: true };
    return defer(() => this.botCheck.token('signup')).pipe(
      concatMap((token) => this.save(values, token)),
      map(() => account),
      tap(() => (this.account = account)),
    );
  }

  private save(values: SignUpValues, token: string | null): Observable<unknown> {
    const user = this.toUser(values, token);
    return user.save().pipe(
      finalize(() => forgetSecrets(user)),
      catchError((err: unknown) => {
        if (this.isOwnAddressTaken(err, values.email)) {
          // The user hears of a success alone.
          this.toasts.clear('error');
          return of(null);
        }
        if (!isRefusal(err)) this.unansweredEmail = values.email;
        return throwError(() => err);
      }),
    );
  }

  private toUser(values: SignUpValues, token: string | null): User {
    const user = this.users.new();
    // The relationship alone says what kind of business it is.
    user.fillAttributes({ ...values, business_type: undefined });
    if (token) Object.assign(user.attributes, { 'g-recaptcha': token });
    const { language, country, currency, business_type, phone_country } = values;
    const linked = { language, country, currency, businessType: business_type };
    for (const [name, record] of Object.entries(linked)) if (record) user.addRelationship(record, name);
    if (values.phone) user.addRelationship(phone_country, 'phoneCountry');
    return user;
  }

  /** After a lost answer "taken" means that the first request did arrive. Signing in shows whose account it is. */
  private isOwnAddressTaken(err: unknown, email: string): boolean {
    if (!isRefusal(err) || err.status !== 422 || email !== this.unansweredEmail) return false;
    const { errors } = (err.error ?? {}) as { errors?: object };
    return !!errors && 'email' in errors;
  }
}

function isRefusal(err: unknown): err is HttpErrorResponse {
  return err instanceof HttpErrorResponse && err.status >= 400 && err.status < 500;
}

function forgetSecrets({ attributes }: JsonApiRecord): void {
  delete attributes['password'];
  delete attributes['g-recaptcha'];
}
