/*
 * Opens small screens through `DialogOpener` and checks what they were given, how their windows
 * look and how the returned promise ends. `row` builds the description of a dialog, `open` hands
 * it over and waits until the screen has started, which the screen reports by adding itself to
 * `opened`. The width of the window and that list are shared by the tests, so both are set back
 * around each one.
 */
import { Component, inject, Injectable, model, NgModule, type OnInit } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { LayoutEnum, ModalStyleEnum } from '../../styles/style.enums';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { ConfirmationService } from './confirmation/confirmation.service';
import { DialogStack } from './dialog-stack.service';
import { centred, DialogOpener, plain, sliding, type DialogOptions, type Opener } from './dialog-opener';

@Injectable()
class Prices {}

@NgModule({ providers: [Prices] })
class SalesModule {}

@Component({ template: '' })
class SaleComponent implements OnInit {
  readonly saleId = model<string | null>(null);
  readonly confirmation = inject(ConfirmationService);
  /**
   * Optional, so that a missing module shows as null in the expectation and not as an error while
   * the screen is created.
   */
  readonly prices = inject(Prices, { optional: true });
  readonly dialog = inject(NgbActiveModal);
  idAtStart?: string | null;

  /**
   * Keeps the value of this moment: an input set only after the start would leave null here.
   */
  ngOnInit(): void {
    this.idAtStart = this.saleId();
    opened.push(this);
  }
}

@Component({ template: '' })
class DesktopSaleComponent extends SaleComponent {}

let opened: SaleComponent[] = [];

describe('DialogOpener', () => {
  beforeEach(() => {
    opened = [];
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
  });
  afterEach(() => {
    TestBed.inject(DialogStack).clear();
    // The width belongs to the global window and would otherwise decide the layout of the next
    // test.
    window.innerWidth = 1024;
  });

  // Joins the classes of the newest window and of its inner dialog, in this order, so that one
  // pattern can check both.
  const look = () => {
    const window = document.querySelector('ngb-modal-window:last-of-type')!;
    return `${window.className} ${window.querySelector('.modal-dialog')!.className}`;
  };
  const row = (changes: Partial<Opener<SaleComponent, DesktopSaleComponent>> = {}) => ({
    modules: [() => Promise.resolve({ SalesModule })],
    screen: () => Promise.resolve(SaleComponent),
    inputs: { saleId: '7' },
    options: centred('lg', ModalStyleEnum.style2),
    ...changes,
  });
  const open = async (opener: Opener<SaleComponent, DesktopSaleComponent>) => {
    const count = opened.length;
    const result = TestBed.inject(DialogOpener).open(opener);
    await vi.waitFor(() => expect(opened.length).toBe(count + 1));
    // Wrapped in an object, because an async function that returned the bare promise would wait
    // until the dialog ends.
    return { result, screen: opened.at(-1)! };
  };

  it('gives the screen its inputs before it starts, the services of its module and questions of its own', async () => {
    const first = await open(row());
    const second = await open(row());

    expect(first.screen.idAtStart).toBe('7');
    expect(first.screen.prices).toBeInstanceOf(Prices);
    const questions = [first.screen, second.screen].map(({ confirmation }) => confirmation);
    // Three different services: one for each of the two screens, and the one of the root.
    expect(new Set([...questions, TestBed.inject(ConfirmationService)]).size).toBe(3);

    first.screen.dialog.close('saved');
    second.screen.dialog.dismiss('Cross click');
    await expect(first.result).resolves.toBe('saved');
    await expect(second.result).rejects.toBe('Cross click');
  });

  // The negative lookaheads make sure that a plain dialog is not scrollable, at either width.
  const looks: [string, DialogOptions, phone: RegExp, desktop: RegExp][] = [
    ['centred', centred('lg', ModalStyleEnum.style2), /modal-slide-left.*scrollable/, /modal-style-2.*modal-lg$/],
    ['sliding', sliding, /modal-slide-left.*scrollable/, /modal-slide-left.*scrollable/],
    ['plain', plain, /modal-slide-left(?!.*scrollable)/, /modal-style-1(?!.*scrollable)/],
  ];
  for (const [name, options, phone, desktop] of looks) {
    it(`shows a ${name} dialog by the width that the window has at that moment`, async () => {
      await open(row({ options }));
      expect(look()).toMatch(phone);
      // The first dialog stays open; only the one opened after the change takes the new width.
      window.innerWidth = 1440;
      await open(row({ options }));
      expect(look()).toMatch(desktop);
    });
  }

  it('opens the desktop’s own screen in a wide window alone', async () => {
    const opener = row({ onDesktop: row({ screen: () => Promise.resolve(DesktopSaleComponent) }) });
    // The desktop's screen extends the other, so a check for `SaleComponent` would pass for both.
    expect((await open(opener)).screen).not.toBeInstanceOf(DesktopSaleComponent);
    window.innerWidth = 1440;
    expect((await open(opener)).screen).toBeInstanceOf(DesktopSaleComponent);
  });

  it('goes to the page that the routes of the page load have, whatever the window became', async () => {
    // The window is still narrow here, so the loaded layout alone can lead to the page.
    TestBed.overrideProvider(LOADED_LAYOUT, { useValue: LayoutEnum.desktop });
    const result = TestBed.inject(DialogOpener).open(row({ desktopPage: () => Promise.resolve(true) }));
    await expect(result).resolves.toBe(true);
    expect(opened).toEqual([]);
  });

  it('loads nothing for somebody who may not open it', async () => {
    const screen = vi.fn(() => Promise.resolve(SaleComponent));
    // One spy stands for the screen and for its module, so a single expectation covers both loads.
    const result = TestBed.inject(DialogOpener).open(row({ isAllowed: () => false, screen, modules: [screen] }));
    await expect(result).rejects.toBeUndefined();
    expect(screen).not.toHaveBeenCalled();
  });

  it('rejects when the code does not come', async () => {
    const offline = new Error('offline');
    const result = TestBed.inject(DialogOpener).open(row({ screen: () => Promise.reject(offline) }));
    await expect(result).rejects.toBe(offline);
  });

  it('opens one dialog for two quick taps', async () => {
    const first = TestBed.inject(DialogOpener).open(row());
    // The later tap wins: the first call rejects without a reason, and one screen starts.
    await open(row());
    await expect(first).rejects.toBeUndefined();
    expect(opened.length).toBe(1);
  });

  it('closes one dialog when "Close" is pressed twice while it moves away', async () => {
    // With animation a closed window stays in the document for a while, and the second `close`
    // falls into that time.
    TestBed.inject(NgbConfig).animation = true;
    const below = await open(row());
    const { screen } = await open(row());
    screen.dialog.close();
    screen.dialog.close();
    // The dialog that is moving away no longer counts as the top, so this dismisses the one below,
    // whose promise then rejects.
    expect(TestBed.inject(DialogStack).dismissTop()).toBe(true);
    await expect(below.result).rejects.toBeUndefined();
    await vi.waitFor(() => expect(document.querySelector('ngb-modal-window, ngb-modal-backdrop')).toBeNull());
  });

  it('does not open a dialog that was still loading when the session ended', async () => {
    const result = TestBed.inject(DialogOpener).open(row());
    // Runs before any of the promised code can arrive, as promise callbacks wait for the running
    // code to finish.
    TestBed.inject(DialogStack).clear();
    await expect(result).rejects.toBeUndefined();
    expect(document.querySelector('ngb-modal-window')).toBeNull();
  });
});
