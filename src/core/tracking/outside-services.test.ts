import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BotCheckError, BotCheckService } from '../../features/auth/bot-check.service';
import type { Business } from '../../records/business/business';
import type { User } from '../../records/users/user';
import type { Settings } from '../environment/settings';
import { environment, settings } from '../environment/environment';
import { ToastService } from '../toast/toast.service';
import { SessionEnd } from '../session/session-end';
import { withoutQueries } from './error-reporting.service';
import { HotjarService } from './hotjar.service';
import { PixelService } from './pixel.service';
import { ScriptLoader } from './script-loader';
import { ZopimService } from './zopim.service';

/** Takes the place of the network: what would be fetched is only written down. */
class ScriptRecorder {
  readonly urls: string[] = [];
  load(url: string): Promise<void> {
    // The promise resolves although no script has run, so the global of a library stays undefined
    // after a successful load.
    this.urls.push(url);
    return Promise.resolve();
  }
}

describe('outside services', () => {
  // A copy of the values, because the tests write to the environment object itself; a mere
  // reference would change along with it.
  const before = { ...environment };
  // The same object that the services read, so a key set here reaches them without another
  // injector.
  const deployment = settings as Settings;
  let scripts: ScriptRecorder;

  beforeEach(() => {
    scripts = new ScriptRecorder();
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', children: [] }]), { provide: ScriptLoader, useValue: scripts }],
    });
  });
  afterEach(() => {
    Object.assign(environment, before);
    Object.assign(deployment, { facebookPixelId: '', liveChatKey: '' });
    // A leftover fbq would make the next start of the pixel return early, and a leftover hj would
    // keep its old queue.
    globalThis.fbq = globalThis.hj = globalThis.$zopim = globalThis.grecaptcha = undefined;
    vi.useRealTimers();
  });

  it('stay away without their settings', async () => {
    TestBed.inject(PixelService).start();
    TestBed.inject(PixelService).trackCustom('login');
    TestBed.inject(HotjarService).start();
    TestBed.inject(ZopimService).init();

    expect(await TestBed.inject(BotCheckService).token('signin')).toBeNull();
    expect(scripts.urls).toEqual([]);
  });

  // The first start leaves no global behind, so the second one, after the switch to production,
  // still goes through.
  it('hear of sign-ins through the pixel, in production only', () => {
    deployment.facebookPixelId = '42';
    TestBed.inject(PixelService).start();
    expect(scripts.urls).toEqual([]);

    Object.assign(environment, { production: true });
    TestBed.inject(PixelService).start();
    TestBed.inject(PixelService).trackCustom('login');
    // Both commands are still in the queue because nothing has given the function a callMethod;
    // init stands first, as start issues it.
    expect(globalThis.fbq?.queue).toEqual([
      ['init', '42'],
      ['trackCustom', 'login'],
    ]);
  });

  // The recorder is started before the navigation, as it hears only of those that end after it has
  // subscribed.
  it('follow the pages through the recorder, without what staff search for', async () => {
    Object.assign(environment, { hotjar_site_id: '7' });
    TestBed.inject(HotjarService).start();
    await TestBed.inject(Router).navigateByUrl('/clients?keywords=Ana');

    expect(globalThis.hj?.q).toEqual([['stateChange', '/clients']]);
  });

  it('keep the chat hidden until it is asked for, and tell of unread messages', () => {
    // The clock has to be replaced before init, which sets its one-second timers while the widget
    // is missing.
    vi.useFakeTimers();
    deployment.liveChatKey = 'key';
    const chat = TestBed.inject(ZopimService);
    chat.init();
    const calls: string[] = [];
    let tellUnread: (count: number) => void = () => undefined;
    // The listener given to onHide is never called here, so each 'hide' in the list comes from the
    // service's own actions.
    const window = { show: () => calls.push('show'), onHide: () => undefined };
    const livechat = {
      window,
      hideAll: () => calls.push('hide'),
      clearAll: () => calls.push('forget'),
      setName: (name: string) => calls.push(name),
      setPhone: () => undefined,
      setEmail: () => undefined,
      addTags: () => undefined,
      setLanguage: () => undefined,
      setOnUnreadMsgs: (listener: typeof tellUnread) => (tellUnread = listener),
    };
    globalThis.$zopim = Object.assign((action: () => void) => action(), { livechat }) as unknown as typeof $zopim;
    // One tick is enough: the three actions that init left waiting find the widget and run, and
    // only one of them hides it.
    vi.advanceTimersByTime(1000);
    expect(calls).toEqual(['hide']);

    // A count of 0 is below 1 and raises nothing, while 2 raises one toast, so exactly one is
    // expected.
    tellUnread(0);
    tellUnread(2);
    const [toast, ...others] = TestBed.inject(ToastService).toasts();
    expect([toast?.message, others]).toEqual(['You have a new message', []]);
    toast?.options.onTap?.();
    expect(calls).toEqual(['hide', 'show']);

    // A language without data makes the service fall back to the default language instead of
    // failing.
    const user = { names: () => 'Nadia', attributes: {}, relationships: { language: {} } } as unknown as User;
    chat.setData(user, { attributes: {} } as Business);
    TestBed.inject(SessionEnd).next();
    // The first two entries are the earlier 'hide' and 'show'; what follows shows that the visitor
    // is forgotten before the widget is hidden.
    expect(calls.slice(2)).toEqual(['Nadia', 'forget', 'hide']);
  });

  it('tell the chat of each page by its own title', async () => {
    deployment.liveChatKey = 'key';
    const ignore = () => undefined;
    const titles: string[] = [];
    const livechat = {
      hideAll: ignore,
      window: { onHide: ignore },
      setOnUnreadMsgs: ignore,
      sendVisitorPath: ({ title }: { title: string }) => titles.push(title),
    };
    // With the widget in place before init, each action runs at the first attempt and no fake
    // clock is needed.
    globalThis.$zopim = Object.assign((action: () => void) => action(), { livechat }) as unknown as typeof $zopim;
    TestBed.inject(ZopimService).init();
    await TestBed.inject(Router).navigateByUrl('/employees');
    // Set only after the navigation, so the test passes only if the service reads the title later
    // than at the event itself.
    document.title = 'Employees';

    await vi.waitFor(() => expect(titles).toEqual(['Employees']));
  });

  it('get error reports without the addresses’ queries', () => {
    const report = {
      message: 'Http failure response for https://api.example/v1/clients?filter%5Bkeywords%5D=Ana: 500',
      request: { url: 'https://varnel.example/clients?keywords=Ana', headers: { Referer: '/clients?keywords=Ana' } },
      breadcrumbs: [{ data: { from: '/clients?keywords=Ana&page=2', to: '/calendar' } }],
      spans: [{ data: { 'http.query': '?filter[keywords]=Ana' } }],
      sdkProcessingMetadata: {},
    };
    expect(JSON.stringify(withoutQueries(report))).not.toContain('Ana');
    // The match runs up to the next blank, so the colon after "Ana" goes with the query and
    // "clients?…=Ana: 500" becomes "clients 500".
    expect(withoutQueries(report)).toMatchObject({
      message: 'Http failure response for https://api.example/v1/clients 500',
      request: { url: 'https://varnel.example/clients' },
    });
  });

  it('tell a failed bot check from a refused sign-in', async () => {
    Object.assign(environment, { google_recaptcha_site_key: 'site' });
    const check = TestBed.inject(BotCheckService);
    // The script counts as loaded, yet there is no grecaptcha, and that has to surface as an error
    // of its own kind.
    await expect(check.token('signin')).rejects.toBeInstanceOf(BotCheckError);

    const execute = vi.fn().mockResolvedValue('token');
    globalThis.grecaptcha = { ready: (callback) => callback(), execute };
    // The same instance succeeds now, so the earlier failure must not stick to it.
    expect(await check.token('signup')).toBe('token');
    expect(execute).toHaveBeenCalledWith('site', { action: 'signup' });
  });
});
