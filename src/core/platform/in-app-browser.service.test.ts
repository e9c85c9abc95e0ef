/*
 * Runs `openPayment` over addresses and checks two outcomes that exclude each other: one call of
 * `window.open`, or one toast.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '../environment/environment';
import { ToastService } from '../toast/toast.service';
import { InAppBrowserService } from './in-app-browser.service';

it.each([
  ['https://pay.example/7', true],
  ['http://localhost:4000/pay/7', true],
  ['http://pay.example/7', false],
  ['javascript:alert(1)', false],
  ['pay/7', false],
])(
  'opens the payment page %s: %s, gives it no hold of the application, and says when it does not open',
  (url, isOpened) => {
    vi.spyOn(console, 'error').mockReturnValue();
    // Makes `localhost:4000` the server's own host, so plain http passes there and fails for
    // `pay.example`.
    environment.api.url = 'http://localhost:4000/';
    // With `noopener` browsers return null even for a page that opens, so null counts as no
    // failure.
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    TestBed.inject(InAppBrowserService).openPayment(url);

    expect(open.mock.calls).toEqual(isOpened ? [[url, '_blank', 'noopener']] : []);
    expect(TestBed.inject(ToastService).toasts()).toHaveLength(isOpened ? 0 : 1);
    environment.api.url = '';
    open.mockRestore();
  },
);
