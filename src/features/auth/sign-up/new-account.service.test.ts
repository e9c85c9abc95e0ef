/*
 * Runs one sign-up against a fake server with a stubbed bot check. It follows the password and the
 * token into the request body, then checks that the user record no longer holds them once the
 * answer is in.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { UsersService } from '../../../records/users/user';
import { BotCheckService } from '../bot-check.service';
import { NewAccountService } from './new-account.service';
import { createSignUpForm } from './sign-up-form';

it('shows the server a password and a sign of a person, and keeps neither', async () => {
  // Repeats the action in the token, so that 'token for signup' below also proves which action was
  // asked for.
  const botCheck = { token: (action: string) => Promise.resolve(`token for ${action}`) };
  TestBed.configureTestingModule({
    providers: [
      NewAccountService,
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      { provide: BotCheckService, useValue: botCheck },
    ],
  });
  // The spy still calls the real method, and its results keep the very record that the service
  // fills and later strips.
  const made = vi.spyOn(TestBed.inject(UsersService), 'new');
  const server = TestBed.inject(HttpTestingController);
  const form = createSignUpForm(false);
  const { controls } = form;
  controls.password.setValue('secret-8');
  controls.phone.setValue('888123456');
  controls.city.setValue(null);
  TestBed.inject(NewAccountService).signUp(form.getRawValue()).subscribe();
  // The token comes from a promise, so no request exists yet right after subscribe.
  await vi.waitFor(() => expect(made).toHaveBeenCalled());

  const creation = server.expectOne('v1/users');
  // A phone number without a chosen country still sends the relationship, with null as its data.
  expect(creation.request.body).toMatchObject({
    data: {
      attributes: { password: 'secret-8', 'g-recaptcha': 'token for signup', city: null },
      relationships: { phoneCountry: { data: null } },
    },
  });
  creation.flush({ data: { type: 'users', id: '7', attributes: { first_name: 'Rada' } } });
  const { attributes } = made.mock.results[0]!.value as { attributes: object };
  // Proves that the record was filled at all; an empty object would pass the next check too.
  expect(Object.keys(attributes)).toContain('first_name');
  expect(JSON.stringify(attributes)).not.toMatch(/secret-8|token for/);
});
