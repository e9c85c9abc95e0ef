/*
 * Drives the calendar settings screen through its rendered switches and button, against a fake
 * server whose requests each test takes and answers by hand. `open` stores the setting of the
 * business, renders the component, answers the look-up of the employee and waits for the switches.
 * From there the tests click, then compare requests, toasts and text. The ids have to agree
 * throughout: user 9 goes into the look-up, employee 5 and business 2 come back in the addresses
 * of the saves.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '../../core/environment/environment';
import { CurrentSession } from '../../core/session/current-session';
import { SessionService } from '../../session/session.service';
import { ToastService } from '../../core/toast/toast.service';
import { ScriptLoader } from '../../core/tracking/script-loader';
import { SettingsService } from '../../records/setting';
import { startServices, startSession } from '../../testing/records';
import { UserTokensService } from '../../records/users/user-token';
import { UsersService } from '../../records/users/user';
import { GoogleCalendarComponent } from './google-calendar.component';
import { StoreModule } from './store.module';

describe('the synchronisation with Google Calendar', () => {
  let server: ReturnType<typeof startServices>;
  let screen: HTMLElement;
  beforeEach(() => {
    TestBed.configureTestingModule({ imports: [StoreModule] });
    server = startServices();
    startSession();
    const user = TestBed.inject(UsersService).new();
    user.attributes.user_id = 9;
    TestBed.inject(CurrentSession).user.set(user);
  });
  // The client id sits on a shared object and the `google` stub on the global one, so both would
  // leak into the tests that follow.
  afterEach(() => {
    vi.unstubAllGlobals();
    environment.google_login_provider.clientId = '';
  });

  const lookup = 'GET v1/employees?filter[user_id]=9&filter[business_id]=2&include=settings';
  const attributes = (value: boolean) => ({ group: 'integration_google_calendar', key: 'sync_enabled', value });
  // The employee only refers to setting 50; its value travels in `included`, which is why the
  // look-up asks for the settings.
  const employee = (value: boolean) => ({
    data: [{ type: 'employees', id: '5', relationships: { settings: { data: [{ type: 'settings', id: '50' }] } } }],
    included: [{ type: 'settings', id: '50', attributes: attributes(value) }],
  });
  /** The setting of the business is missing when there is no value. */
  const open = async (ofBusiness: boolean | null, answer: object) => {
    const business = TestBed.inject(SessionService).business()!;
    const setting = Object.assign(TestBed.inject(SettingsService).new(), { id: '20' });
    // With null the value is written all the same, but the next line then leaves the setting out
    // of the business.
    Object.assign(setting.attributes, attributes(ofBusiness!));
    business.relationships.settings.data = ofBusiness === null ? [] : [setting];
    const fixture = TestBed.createComponent(GoogleCalendarComponent);
    fixture.autoDetectChanges();
    screen = fixture.nativeElement as HTMLElement;
    server.next(lookup).flush(answer);
    // The component awaits the answer, so its result reaches the screen some promise turns after
    // the flush.
    await vi.waitFor(() => expect(switches().length).toBeGreaterThan(0));
    await fixture.whenStable();
  };
  // Queried afresh on each call, in the order of the page: the business comes first, the employee
  // second.
  const switches = () => [...screen.querySelectorAll<HTMLInputElement>('vn-form-switch input')];
  const button = () => screen.querySelector<HTMLElement>('vn-mobile-content vn-form-button button');
  const alert = 'You need to be a business employee to enable calendar synchronization';

  it('shows what is stored without saving it, and saves what the user changes', async () => {
    await open(true, employee(true));
    expect(switches().map(({ checked }) => checked)).toEqual([true, true]);
    expect(button()).not.toBeNull();
    // Filling the switches from stored values must not count as a change by the user, or merely
    // opening the page would save.
    expect(server.requests()).toEqual([]);

    switches()[1]!.click();
    // The setting is saved through its owner, so the request goes to the employee and not to the
    // setting.
    const request = server.next('PATCH v1/employees/5');
    expect(JSON.stringify(request.request.body)).toContain('"value":false');
    request.flush({ data: { type: 'employees', id: '5' } });
    await vi.waitFor(() => expect(button()).toBeNull());
    const [toast] = TestBed.inject(ToastService).toasts();
    expect(toast!.message).toBe('Employee setting saved!');
  });

  it('puts a refused change back, unless the user has made another since', async () => {
    await open(false, employee(true));
    const [business] = switches();
    // Settles the next save of the business and returns the value it carried.
    const answer = (isSaved: boolean) => {
      const request = server.next('PATCH v1/businesses/2');
      if (isSaved) request.flush({ data: { type: 'businesses', id: '2' } });
      else request.flush(null, { status: 500, statusText: 'Server Error' });
      return /"value":(\w+)/.exec(JSON.stringify(request.request.body))![1];
    };
    // Starting from off, the three clicks mean on, off, on. They queue up as true, false, true,
    // with one request under way at a time.
    business!.click();
    business!.click();
    business!.click();
    expect(server.requests()).toHaveLength(1);
    // `answer` runs before `checked` is read. The first save is refused, but later clicks exist,
    // so the switch stays on.
    expect([answer(false), business!.checked]).toEqual(['true', true]);
    expect([answer(true), business!.checked]).toEqual(['false', true]);
    // The last save is refused with no newer click behind it, so the switch falls back to false,
    // the value that the second save stored.
    expect([answer(false), business!.checked]).toEqual(['true', false]);
    // Of the three answers one was a success, and that one alone brings a toast.
    expect(TestBed.inject(ToastService).toasts()).toHaveLength(1);
  });

  // The columns are the title, the value of the business, the answer to the look-up, the disabled
  // state of each switch and the expected text. The length of the fourth counts too: one entry
  // means that the switch of the employee is not shown.
  it.each([
    ['has nothing for users who are no employees', true, { data: [] }, [false], alert],
    ['leaves a missing setting alone', null, employee(true), [true], 'Activate synchronization for business'],
    ['ends with the switch of the business while that is off', false, employee(true), [false], ''],
  ])('%s', async (_, ofBusiness, answer, isDisabled, text) => {
    await open(ofBusiness, answer);
    expect(switches().map(({ disabled }) => disabled)).toEqual(isDisabled);
    expect(screen.textContent).toContain(text);
    expect(button()).toBeNull();
  });

  it('hands the server a code of the Google account, and then tells when', async () => {
    environment.google_login_provider.clientId = 'client';
    vi.spyOn(TestBed.inject(ScriptLoader), 'load').mockResolvedValue();
    // Answers at once from within `requestCode`, as if the user had agreed in the window.
    const initCodeClient = vi.fn(({ callback }: { callback: (answer: { code: string }) => void }) => ({
      requestCode: () => callback({ code: 'once' }),
    }));
    vi.stubGlobal('google', { accounts: { oauth2: { initCodeClient } } });
    const session = TestBed.inject(SessionService);
    const user = session.user()!;
    // The token appears on the user only through this reload, so the date on the screen proves
    // that the component reads the tokens again afterwards.
    vi.spyOn(session, 'load').mockImplementation(() => {
      const token = TestBed.inject(UserTokensService).new();
      Object.assign(token.attributes, { provider: 'google_calendar', updated_at: '2024-05-10T09:00:00Z' });
      user.relationships.userTokens.data = [token];
      return Promise.resolve(user);
    });
    await open(true, employee(true));
    button()!.click();
    // Several awaits lie between the click and the request, so it cannot be taken right away.
    await vi.waitFor(() => expect(server.requests()).toEqual(['POST auth/user-token']));
    const request = server.next('POST auth/user-token');
    expect(request.request.body).toMatchObject({ provider: 'google_calendar', token: 'once', refresh_token: null });
    request.flush({});
    await vi.waitFor(() => expect(screen.textContent).toContain('10 May 2024'));
    expect(initCodeClient.mock.calls[0]![0]).toMatchObject({
      client_id: 'client',
      scope: 'https://www.googleapis.com/auth/calendar https://www.googleapis.com/auth/calendar.events',
    });
  });
});
