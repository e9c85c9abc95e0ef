/*
 * Drives the confirmation sheet as a user would: a test describes the sheet through the service,
 * opens it, presses its buttons in the document and checks the promise that `open` returned. The
 * real dialog stack renders the sheet, so the helpers search the whole document and wait a timer
 * turn for it to follow. Whatever a test leaves open is cleared after it, since the next one would
 * find those sheets too.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { ToastService } from '../../../core/toast/toast.service';
import { DialogStack } from '../dialog-stack.service';
import { ConfirmationService } from './confirmation.service';
import { escapeMarkup } from './escape-markup';

describe('ConfirmationService', () => {
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const sheets = () => document.querySelectorAll<HTMLElement>('vn-confirmation');
  const buttons = () => [...document.querySelectorAll('vn-confirmation button')].map((one) => one.textContent.trim());
  // Compares the whole trimmed text, so "Confirm" matches no longer label; a name that is absent
  // throws at the click.
  const press = async (name: string) => {
    const all = document.querySelectorAll<HTMLButtonElement>('vn-confirmation button');
    [...all].find((button) => button.textContent.trim() === name)!.click();
    await settle();
  };
  let service: ConfirmationService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    service = TestBed.inject(ConfirmationService);
  });
  afterEach(async () => {
    TestBed.inject(DialogStack).clear();
    await settle();
  });

  it('shows one sheet for two questions, gives both its outcome and then starts afresh', async () => {
    const first = service.setTitle('Delete client').open();
    // Asked while the first sheet is open, this returns the first promise. Its settings do not
    // reach that sheet, which was given a copy.
    const second = service.setTitle('Application has update!').setCloseButton(false).open();
    await settle();
    expect([...sheets()].map((sheet) => sheet.querySelector('h2')!.textContent)).toEqual(['Delete client']);

    await press('Confirm');
    expect(await Promise.all([first, second])).toEqual([true, true]);
    void service.open();
    await settle();
    // The end of a sheet resets the settings, so neither the second title nor its missing cancel
    // button carries over.
    expect(sheets()[0]!.querySelector('h2')!.textContent).toBe('Confirmation');
    expect(buttons()).toEqual(['', 'Confirm', 'Cancel']);
  });

  it('rejects when it is cancelled', async () => {
    const outcome = service.open();
    await settle();
    await press('Cancel');
    await expect(outcome).rejects.toBeUndefined();
  });

  it('closes after the event of either button has succeeded, and takes another try after a failure', async () => {
    const notices = TestBed.inject(ToastService);
    const fail = () => {
      notices.error('No internet connection!');
      return Promise.reject(new Error('refused'));
    };
    // The first press takes the failure and leaves the sheet open, the second takes "saved".
    const tries = [fail, () => Promise.resolve('saved')];
    const outcome = service.setCloseButtonEvent(() => tries.shift()!()).open();
    await settle();
    await press('Cancel');
    expect(sheets()).toHaveLength(1);
    expect(notices.toasts()).toHaveLength(1);
    await press('Cancel');
    // The event's own value is dropped: the sheet closes without one.
    await expect(outcome).resolves.toBeUndefined();
    expect(notices.toasts()).toEqual([]);
  });

  it('runs the change once for a double click', async () => {
    const change = vi.fn(() => Promise.resolve());
    const outcome = service.setConfirmButtonEvent(change).open();
    await settle();
    const confirm = document.querySelector<HTMLButtonElement>('vn-confirmation .buttons button')!;
    confirm.click();
    confirm.click();
    await outcome;
    // Success leaves the sheet busy, so even a click on the button still held here runs nothing.
    confirm.click();
    expect(change).toHaveBeenCalledOnce();
  });

  it('leaves only "Confirm" without the close button', async () => {
    void service.setCloseButton(false).open();
    await settle();
    expect(buttons()).toEqual(['Confirm']);
  });

  it('shows markup, but what people have typed as they typed it', async () => {
    const name = `<a href="https://example.com">Ana</a> & "O'Neil"`;
    void service.setLabel(`Delete <strong>${escapeMarkup(name)}</strong>?`).open();
    await settle();
    expect(sheets()[0]!.querySelector('strong')!.textContent).toBe(name);
  });
});
