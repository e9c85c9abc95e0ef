/*
 * Checks what `copy` leaves on a faked clipboard and which toasts follow: for a text, for a
 * refusal and for no text.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '../toast/toast.service';
import { TextCopier } from './text-copier';

describe('TextCopier', () => {
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['tells of a copied text', 'AB12', true, ['AB12'], ['Code copied']],
    ['keeps silent when the browser refuses', 'AB12', false, [], []],
    ['leaves the clipboard alone without a text', undefined, true, [], []],
  ])('%s', async (_, text, isAllowed, copied, notices) => {
    const clipboard: string[] = [];
    const writeText = (written: string) => {
      if (!isAllowed) return Promise.reject(new DOMException('Not allowed', 'NotAllowedError'));
      clipboard.push(written);
      return Promise.resolve();
    };
    // Has to come before the injection: `TextCopier` takes the clipboard once, when it is created.
    vi.stubGlobal('navigator', { ...navigator, clipboard: { writeText } });
    // Closes the fallback as well; otherwise a refused `writeText` could still end as a success.
    document.execCommand = () => false;
    await TestBed.inject(TextCopier).copy(text, 'Code copied');
    const { toasts } = TestBed.inject(ToastService);
    expect([clipboard, toasts().map(({ message }) => message)]).toEqual([copied, notices]);
  });
});
