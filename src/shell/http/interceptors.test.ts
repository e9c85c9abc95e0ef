/*
 * Runs requests through four of the application's interceptors as one chain, with Angular's
 * testing backend in place of a server. Each test sends with `send`, answers by hand, and then
 * looks at the headers, at what the caller received or at the toasts. The address of the API lives
 * in the shared `environment` object, so it is set before each test and reset after it. Answers to
 * failures arrive asynchronously, which is why the tests wait for the caller's failure before they
 * look at anything else.
 */
import { HTTP_INTERCEPTORS, HttpClient, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CredentialsService } from '../../core/session/credentials.service';
import { environment } from '../../core/environment/environment';
import { ToastService } from '../../core/toast/toast.service';
import { quietly } from '../../json-api/guarding';
import { AcceptLanguageInterceptor } from './accept-language.interceptor';
import { ApiPrefixInterceptor } from './api-prefix.interceptor';
import { ApiTokenInterceptor } from './api-token.interceptor';
import { ErrorHandlerInterceptor } from './error-handler.interceptor';

const api = 'https://api.example/';

describe('requests', () => {
  beforeEach(() => {
    vi.spyOn(console, 'error').mockReturnValue();
    environment.api.url = api;
    // Angular runs them in the order in which they are provided. The prefix has to come before the
    // token: ApiTokenInterceptor compares the start of the full address, and a bare "v1/clients"
    // would go out unsigned.
    const interceptors = [
      ApiPrefixInterceptor,
      ErrorHandlerInterceptor,
      AcceptLanguageInterceptor,
      ApiTokenInterceptor,
    ];
    // The catch-all route gives the navigation to "/auth/login" after a refused token something to
    // match.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        ...interceptors.map((useClass) => ({ provide: HTTP_INTERCEPTORS, useClass, multi: true })),
      ],
    });
  });
  afterEach(() => (environment.api.url = ''));

  // Subscribing is what sends the request. `expectOne` throws unless exactly one request is open,
  // and takes it off the open ones, so a test can send several in a row without answering the
  // earlier ones. `failures` is filled later, when the test answers.
  const send = (url: string) => {
    const failures: unknown[] = [];
    TestBed.inject(HttpClient)
      .get(url)
      .subscribe({ error: (err: unknown) => failures.push(err) });
    const request = TestBed.inject(HttpTestingController).expectOne(() => true);
    return { request, headers: request.request.headers, failures };
  };

  it('go to the API with language and token, and to others without the token', async () => {
    // Nobody is signed in yet, so there is no record to make a header from.
    expect(send('v1/clients').headers.has('Authorization')).toBe(false);

    await TestBed.inject(CredentialsService).setCredentials({ token_type: 'Bearer', access_token: 'secret' });
    const own = send('v1/clients');
    expect(own.request.request.url).toBe(`${api}v1/clients`);
    expect(own.headers.get('Authorization')).toBe('Bearer secret');
    expect(own.headers.get('Accept-Language')).toBe('en;q=0.9,en;q=0.8');
    // The second address shares its beginning with the API's up to the final "/", where it goes on
    // with "." instead. The third counts as absolute whatever the case of its scheme, so it gets
    // no prefix, and it does not start with the API's address either.
    for (const url of ['https://elsewhere.example/', 'https://api.example.evil/', 'HTTP://api.example/x']) {
      expect(send(url).headers.has('Authorization')).toBe(false);
    }
  });

  type Shown = [message: string, title: string];
  const denied: Shown = ['You don’t have permission to access', 'Access Denied'];
  // Each row gives the status, the body and the toasts in their order; a toast without a title is
  // expected with ''. For 422 the field errors win over `message`: the row with "Too short" and
  // "Taken" gives two toasts, and its "No" is not shown. In the last row the toast joins the
  // translated text and `rest`, "409)".
  const failures: [status: number, body: object | null, shown: Shown[]][] = [
    [403, null, [denied]],
    [403, { message: 'Not on Sundays' }, [['Not on Sundays', '']]],
    [404, { message: 'No' }, [['Resource not found or you don’t have permission to access it', 'Access Denied']]],
    [400, {}, [['unknown', 'API 400 Error']]],
    [400, { errors: { name: 'Too short' } }, [['Too short', '']]],
    [413, null, [['Refused', '']]],
    [
      422,
      { errors: [{ detail: 'A', title: 'B' }, { title: 'C' }] },
      [
        ['A', ''],
        ['C', ''],
      ],
    ],
    [
      422,
      { errors: { name: ['Too short', 'Taken'] }, message: 'No' },
      [
        ['Too short', ''],
        ['Taken', ''],
      ],
    ],
    [422, {}, [['Data validation error!', '']]],
    [503, null, [['Try again in a few minutes.', 'The System is in maintenance. ']]],
    [502, null, [['А server error has occurred. it has been reported to the support team.', '']]],
    [409, null, [['Unknown error exception! (409)', '']]],
  ];
  for (const [status, body, shown] of failures) {
    it(`tell the user about ${status} ${JSON.stringify(body)}, and the caller too`, async () => {
      const { request, failures } = send('v1/clients');
      request.flush(body, { status, statusText: 'Refused' });

      // The body is read in a promise, so the failure comes only after `flush` has returned. The
      // toasts are made before it is passed on, and are complete once it is here.
      await vi.waitFor(() => expect(failures).toHaveLength(1));
      expect(failures[0]).toMatchObject({ status, error: body });
      const toasts = TestBed.inject(ToastService).toasts();
      expect(toasts.map(({ message, title }) => [message, title])).toEqual(shown);
    });
  }

  it('end the session only when its present token is refused', async () => {
    const credentials = TestBed.inject(CredentialsService);
    // Changes the credentials between sending and refusal. The interceptor remembers "first" when
    // the request leaves and compares it with the token that is present when the 401 comes.
    const refuse = async (change: () => Promise<unknown>) => {
      await credentials.setCredentials({ token_type: 'Bearer', access_token: 'first' });
      const { request, failures } = send('v1/clients');
      await change();
      request.flush(null, { status: 401, statusText: 'Refused' });
      await vi.waitFor(() => expect(failures).toHaveLength(1));
      // The caller gets the 401 without waiting for the sign-out, which goes on in promises of its
      // own. A turn of the timer queue lets them run before the token is read.
      await new Promise((resolve) => setTimeout(resolve));
      return credentials.credentials?.access_token;
    };
    const signInAgain = () => credentials.setCredentials({ token_type: 'Bearer', access_token: 'second' });

    // Here "first" is refused while "second" is present, so the session stays. In the next line
    // both are "first", and the credentials are gone.
    expect(await refuse(signInAgain)).toBe('second');
    expect(await refuse(() => Promise.resolve())).toBeUndefined();
  });

  it('that nobody asked for fail without a notice, unless nothing else would succeed either', async () => {
    const { toasts } = TestBed.inject(ToastService);
    // The row that shows a toast stands last: the rows share one toast service, and its toast
    // could still be there when a row that expects none is checked.
    for (const [status, shown] of [
      [403, []],
      [500, []],
      [0, ['No internet connection!']],
    ] as const) {
      // The interceptor asks `isQuiet()` as the request passes through it, not when the answer
      // comes, so only the sending has to happen inside `quietly`.
      const { request, failures } = quietly(() => send('v1/clients'));
      if (status) request.flush(null, { status, statusText: 'Refused' });
      else request.error(new ProgressEvent('error'));
      await vi.waitFor(() => expect(failures).toMatchObject([{ status }]));
      expect(toasts().map(({ message }) => message)).toEqual(shown);
    }
  });

  it('count an answer that is no JSON as none', async () => {
    const { request, failures } = send('v1/clients');
    // What the HTTP client makes of a hotel's sign-in page.
    request.error(new SyntaxError() as never, { status: 200, statusText: 'OK' });

    // The caller sees 0 instead of 200, because the interceptor replaces a failure with a status
    // from 200 to 299 by one that looks like a lost connection.
    await vi.waitFor(() => expect(failures).toMatchObject([{ status: 0 }]));
    expect(TestBed.inject(ToastService).toasts()[0]?.message).toBe('No internet connection!');
  });

  it('name a lost connection', async () => {
    const { request, failures } = send('v1/clients');
    // Without options the failure has status 0. The ProgressEvent matters too: status 0 with
    // another kind of error would give "Unknown error exception! (0)".
    request.error(new ProgressEvent('error'));

    await vi.waitFor(() => expect(failures).toHaveLength(1));
    expect(TestBed.inject(ToastService).toasts()[0]?.message).toBe('No internet connection!');
  });
});
