/*
 * Drives the button through a host component, as a screen would: signals feed its inputs, and a
 * counter on its element records the clicks that get through. The tests change a signal, wait
 * until the fixture is stable, and then read the DOM or press again. That wait matters, because
 * blocking depends partly on what has been rendered.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subscription } from 'rxjs';
import { FormButtonComponent, type ButtonWork } from './form-button.component';

@Component({
  imports: [FormButtonComponent],
  template: `
    <vn-form-button
      [type]="type()"
      [href]="href()"
      [shape]="shape()"
      [disabled]="disabled()"
      [promise]="promise()"
      [badge]="badge()"
      icon="ri-add-line"
      ariaLabel="Add"
      (click)="clicks = clicks + 1"
    >
      Save
    </vn-form-button>
  `,
})
class SampleComponent {
  readonly type = signal<'button' | 'submit' | 'anchor'>('button');
  readonly href = signal<string | undefined>(undefined);
  readonly shape = signal<'rectangle' | 'square' | 'circle' | 'icon'>('rectangle');
  readonly disabled = signal(false);
  /**
   * Starts as null, not undefined: a bound value tells `refuseWhileBlocked` to hold back further
   * presses until the next render.
   */
  readonly promise = signal<ButtonWork>(null);
  readonly badge = signal<number | string | null>(null);
  /**
   * Counts clicks that bubble up to the component's element; one whose propagation was stopped
   * inside is missing here.
   */
  clicks = 0;
}

describe('FormButtonComponent', () => {
  const show = async () => {
    const fixture = TestBed.createComponent(SampleComponent);
    await fixture.whenStable();
    const host = (fixture.nativeElement as HTMLElement).querySelector('vn-form-button')!;
    const press = async () => {
      // Looked up at each press, since the type decides whether a button or a link is there.
      host.querySelector<HTMLElement>('button, a')!.click();
      await fixture.whenStable();
    };
    return { sample: fixture.componentInstance, host, press, settled: () => fixture.whenStable() };
  };

  // Work that fails must free the button just as work that succeeds does.
  for (const outcome of ['fulfilled', 'rejected']) {
    it(`takes no clicks while the work runs, and takes them again once it is ${outcome}`, async () => {
      const { sample, host, press, settled } = await show();
      // Assigned inside the promise's executor, which runs at once, so it is set before anybody
      // calls it.
      let end!: () => void;
      const work = new Promise<void>((resolve, reject) => {
        end = () => (outcome === 'fulfilled' ? resolve() : reject(new Error('refused')));
      });
      sample.promise.set(work);
      await settled();
      await press();
      expect(sample.clicks).toBe(0);
      expect(host.querySelector('.is-loading .spinner-border')).toBeTruthy();

      end();
      // Swallows the rejection, which would otherwise fail the test. The component attached its
      // own handlers earlier, so they have run by the time this resumes.
      await work.catch(() => undefined);
      await settled();
      await press();
      expect(sample.clicks).toBe(1);
      expect(host.querySelector('.spinner-border')).toBeNull();
    });
  }

  it('takes one click of two that come before the screen shows the work', async () => {
    const { sample, host, press } = await show();
    // No wait follows this click, so the one inside `press` arrives before a render has cleared
    // `isPressed` and is refused. After that render the third click counts, which makes two.
    host.querySelector('button')!.click();
    await press();
    expect(sample.clicks).toBe(1);
    await press();
    expect(sample.clicks).toBe(2);
  });

  it('keeps the focus while the work runs, also where it is disabled meanwhile', async () => {
    const { sample, host, settled } = await show();
    document.body.append(host);
    const button = host.querySelector('button')!;
    button.focus();
    // A promise that never settles keeps the button working to the end of the test.
    sample.promise.set(new Promise(() => undefined));
    sample.disabled.set(true);
    await settled();
    // A natively disabled button cannot take the focus, so while work runs `aria-disabled` alone
    // tells the state, even with the input set to true.
    expect([document.activeElement, button.disabled]).toEqual([button, false]);
    expect(button.getAttribute('aria-disabled')).toBe('true');
    // The host no longer lies inside the fixture's element, so it is taken out of the document by
    // hand.
    host.remove();
  });

  it('waits for the newest work only, and stays disabled after it when it should', async () => {
    const { sample, host, settled } = await show();
    const [first, second] = [new Subscription(), new Subscription()];
    sample.promise.set(first);
    await settled();
    sample.promise.set(second);
    await settled();
    // Ending the first runs its `end` callback, but `promise` already holds the second, so `ended`
    // stays as it was and the button remains blocked.
    first.unsubscribe();
    await settled();
    expect(host.classList).toContain('disabled');

    // Set before the work ends, so that the button passes straight from working to disabled.
    sample.disabled.set(true);
    second.unsubscribe();
    await settled();
    expect(host.querySelector('.is-loading')).toBeNull();
    expect(host.querySelector('button')!.disabled).toBe(true);
  });

  it('lets the Enter key follow a link only when the link is not disabled', async () => {
    const { sample, host, settled } = await show();
    // The browser turns the key into a click, and follows the link unless somebody prevents it.
    const enter = () =>
      host.querySelector('a')!.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
    sample.type.set('anchor');
    sample.href.set('#there');
    sample.disabled.set(true);
    await settled();
    // `dispatchEvent` returns false when a listener has called `preventDefault`, so false means
    // that the link is not followed. The count of 0 shows that the click was stopped as well.
    expect([enter(), sample.clicks]).toEqual([false, 0]);

    sample.disabled.set(false);
    await settled();
    expect([enter(), sample.clicks]).toEqual([true, 1]);
  });

  it('gives a button without a visible label its name', async () => {
    const { sample, host, settled } = await show();
    sample.shape.set('icon');
    await settled();
    expect(host.textContent.trim()).toBe('');
    // The badge is null here, so `getName` adds no count and no trailing space.
    expect(host.querySelector('button')!.getAttribute('aria-label')).toBe('Add');
  });

  it('counts up to nine in its badge', async () => {
    const { sample, host, settled } = await show();
    const shown = [];
    // 0 and the empty string both convert to 0 and leave no `vn-count` element, hence undefined
    // and not an empty text. 9 is the last number written out; 10 and the text "99" become "9+".
    for (const badge of [0, '', 9, 10, '99']) {
      sample.badge.set(badge);
      await settled();
      shown.push(host.querySelector('vn-count')?.textContent);
    }
    expect(shown).toEqual([undefined, undefined, '9', '9+', '9+']);
  });
});
