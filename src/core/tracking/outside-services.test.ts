import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BotCheckError, BotCheckService } from '../../features/auth/bot-check.service';
import type { Settings } from '../environment/settings';
import { environment, settings } from '../environment/environment';
import { ToastService } from '../toast/toast.service';
import { HotjarService } from './hotjar.service';
import { PixelService } from './pixel.service';
import { ScriptLoader } from './script-loader';
import { ZopimService } from './zopim.service';

/** Takes the place of the network: what would be fetched is only written down. */
class ScriptRecorder {
  readonly urls: string[] = [];
  load(url: string): Promise<void> {
    this.urls.push(url);
    return Promise.resolve();
  }
}

describe('outside services', () => {
  const before = { ...environment };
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

  it('hear of sign-ins through the pixel, in production only', () => {
    deployment.facebookPixelId = '42';
    TestBed.inject(PixelService).start();
    expect(scripts.urls).toEqual([]);

    Object.assign(environment, { production: true });
    TestBed.inject(PixelService).start();
    TestBed.inject(PixelService).trackCustom('login');
    expect(globalThis.fbq?.queue).toEqual([
      ['init', '42'],
      ['trackCustom', 'login'],
    ]);
  });

  it('follow the pages through the recorder', async () => {
    Object.assign(environment, { hotjar_site_id: '7' });
    TestBed.inject(HotjarService).start();
    await TestBed.inject(Router).navigateByUrl('/clients?sort=name');

    expect(globalThis.hj?.q).toEqual([['stateChange', '/clients?sort=name']]);
  });

  it('keep the chat hidden until it is asked for, and tell of unread messages', () => {
    vi.useFakeTimers();
    deployment.liveChatKey = 'key';
    const chat = TestBed.inject(ZopimService);
    chat.init();
    const calls: string[] = [];
    let tellUnread: (count: number) => void = () => undefined;
    const window = { show: () => calls.push('show'), onHide: () => undefined };
    const livechat = {
      window,
      hideAll: () => calls.push('hide'),
      setOnUnreadMsgs: (listener: typeof tellUnread) => (tellUnread = listener),
    };
    globalThis.$zopim = Object.assign((action: () => void) => action(), { livechat }) as unknown as typeof $zopim;
    vi.advanceTimersByTime(1000);
    expect(calls).toEqual(['hide']);

    tellUnread(0);
    tellUnread(2);
    const [toast, ...others] = TestBed.inject(ToastService).toasts();
    expect([toast?.message, others]).toEqual(['You have a new message', []]);
    toast?.options.onTap?.();
    expect(calls).toEqual(['hide', 'show']);
  });

  it('tell a failed bot check from a refused sign-in', async () => {
    Object.assign(environment, { google_recaptcha_site_key: 'site' });
    const check = TestBed.inject(BotCheckService);
    await expect(check.token('signin')).rejects.toBeInstanceOf(BotCheckError);

    const execute = vi.fn().mockResolvedValue('token');
    globalThis.grecaptcha = { ready: (callback) => callback(), execute };
    expect(await check.token('signup')).toBe('token');
    expect(execute).toHaveBeenCalledWith('site', { action: 'signup' });
  });
});
