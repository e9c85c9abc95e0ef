/*
 * Opens real dialogs through DialogStack and reads from the DOM which frames cover their content.
 * Two screens that differ only in frame and loader service take the same tests from a table; the
 * phone frame then has its own, for the order of open frames and for the question asked before
 * leaving. The stack outlives a single dialog, so each test ends by clearing it.
 */
import { Component, inject, model, type OnInit, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { BaseModal } from './base-modal';
import { DesktopModalBodyComponent } from './desktop-modal/desktop-modal-slots';
import { DesktopModalComponent } from './desktop-modal/desktop-modal.component';
import { DesktopModalService } from './desktop-modal/desktop-modal.service';
import { DialogStack } from './dialog-stack.service';
import { MobileModalBodyComponent } from './mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from './mobile-modal/mobile-modal.component';
import { MobileModalService } from './mobile-modal/mobile-modal.service';

@Component({ template: '' })
abstract class SampleScreen extends BaseModal implements OnInit {
  /**
   * A model, because DialogStack.open fills inputs with set(), and does so before ngOnInit reads
   * this one.
   */
  readonly loads = model(false);
  protected abstract readonly loader: { hideLoader: () => void };

  ngOnInit(): void {
    if (!this.loads()) this.loader.hideLoader();
  }
}

@Component({
  imports: [MobileModalBodyComponent, MobileModalComponent],
  template: `<vn-mobile-modal title="Client"><vn-mobile-modal-body>Form</vn-mobile-modal-body></vn-mobile-modal>`,
})
class PhoneScreen extends SampleScreen {
  protected readonly loader = inject(MobileModalService);
}

@Component({
  imports: [DesktopModalBodyComponent, DesktopModalComponent],
  template: `<vn-desktop-modal title="Client"><vn-desktop-modal-body>Form</vn-desktop-modal-body></vn-desktop-modal>`,
})
class DesktopScreen extends SampleScreen {
  protected readonly loader = inject(DesktopModalService);
}

/**
 * A timer fires only after the queued microtasks, so the removal that a phone frame queues when it
 * ends is done by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
});
afterEach(async () => {
  TestBed.inject(DialogStack).clear();
  await settle();
});

const open = async (screen: Type<SampleScreen>, loads = false) => {
  const dialog = TestBed.inject(DialogStack).open(screen, { loads }, {});
  await settle();
  return dialog;
};

/**
 * The service is looked up inside a function, because this table is built while the file loads,
 * before beforeEach has configured the TestBed.
 */
const frames: [string, Type<SampleScreen>, () => { showLoader: () => void }][] = [
  ['phone', PhoneScreen, () => TestBed.inject(MobileModalService)],
  ['desktop', DesktopScreen, () => TestBed.inject(DesktopModalService)],
];
for (const [name, screen, loader] of frames) {
  describe(`the ${name} frame`, () => {
    // One entry for each cover in the page, true while it shows. So [false] also proves that a
    // single frame is left.
    const covers = () => [...document.querySelectorAll('.cover')].map((cover) => !cover.classList.contains('hidden'));

    it('shows its screen at once when there is nothing to load', async () => {
      await open(screen);
      expect(covers()).toEqual([false]);
    });

    it('leaves the dialog below usable when it is closed while it loads', async () => {
      await open(screen);
      const top = await open(screen, true);
      expect(covers().at(-1)).toBe(true);
      top.dismiss();
      await settle();
      expect(covers()).toEqual([false]);
    });

    it('leaves the loader alone that the dialog below raises as it closes', async () => {
      await open(screen);
      const top = await open(screen);
      top.close();
      // Nothing is awaited after close(), so the loader goes up before the microtask that the
      // phone frame queues in its leave(). The closing frame was not covered and lowers nothing;
      // the one cover left is that of the dialog below.
      loader().showLoader();
      await settle();
      expect(covers()).toEqual([true]);
    });
  });
}

describe('the open phone frames', () => {
  it('are in order of opening, whichever closes first', async () => {
    const service = TestBed.inject(MobileModalService);
    const [first, second] = [await open(PhoneScreen), await open(PhoneScreen)];
    const top = service.getLastActiveModalInstance();
    first.close();
    await open(PhoneScreen, true);
    // With the first gone, the second moves from index 1 to 0 and the loading third stands at 1.
    // Once the second closes too, the third moves to 0 and must still be covered.
    expect(service.getListOfActiveModalsInstances()[0]).toBe(top);
    expect(service.hasLoader(1)).toBe(true);

    second.close();
    await settle();
    expect(service.getListOfActiveModalsInstances()).toHaveLength(1);
    expect(service.hasLoader(0)).toBe(true);
  });

  it('ask their guard before the user leaves them by the close button or the back button', async () => {
    const service = TestBed.inject(MobileModalService);
    const close = async (guard: () => Promise<unknown>) => {
      service.getLastActiveModalInstance()!.onCloseEvent = guard;
      document.querySelector<HTMLElement>('ngb-modal-window:last-of-type header button')!.click();
      await settle();
      return service.getListOfActiveModalsInstances().length;
    };
    await open(PhoneScreen);
    expect(await close(() => Promise.reject(new Error('stay')))).toBe(1);
    expect(await close(() => Promise.resolve())).toBe(0);

    await open(PhoneScreen);
    const back = async (guard: () => Promise<unknown>) => {
      service.getLastActiveModalInstance()!.onCloseEvent = guard;
      // True even when the guard rejects: dismissTop reports at once that a dialog was open, and
      // only the count after settling tells whether it stayed.
      expect(TestBed.inject(DialogStack).dismissTop()).toBe(true);
      await settle();
      return service.getListOfActiveModalsInstances().length;
    };
    expect(await back(() => Promise.reject(new Error('stay')))).toBe(1);
    expect(await back(() => Promise.resolve())).toBe(0);
    expect(TestBed.inject(DialogStack).dismissTop()).toBe(false);
  });
});
