/*
 * Renders the message box with its real service and the browser's `localStorage`, and judges it by
 * whether an element with the class `box` is there. The storage is emptied before each test, since
 * a flag left by one would decide what the next one sees.
 */
import { TestBed } from '@angular/core/testing';
import { MessageBoxComponent } from './message-box.component';
import { MessageStorageKeysEnum } from './message-storage-keys.enum';

describe('MessageBoxComponent', () => {
  beforeEach(() => localStorage.clear());

  const open = async (inputs: Record<string, unknown>) => {
    const fixture = TestBed.createComponent(MessageBoxComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return { element, isShown: () => !!element.querySelector('.box'), settled: () => fixture.whenStable() };
  };

  it('stays away on this device once it was dismissed', async () => {
    const removeStorageKey = MessageStorageKeysEnum.resourcesListStorageKey;
    const first = await open({ removeStorageKey });
    // Showing the box is enough to write the flag: the service finds none and stores 'true'. The
    // name is spelt out, because devices hold "resourceList" without the member's "s".
    expect(localStorage.getItem('message_visible_resourceListStorageKey')).toBe('true');
    first.element.querySelector('button')!.click();
    await first.settled();
    expect(first.isShown()).toBe(false);

    // A new instance shares nothing with the first but the storage, so the dismissal must come
    // from there.
    const second = await open({ removeStorageKey });
    expect(second.isShown()).toBe(false);
  });

  it('always shows without a key, and leaves no trace', async () => {
    const { element, isShown } = await open({ helpLink: '#' });
    // "#" counts as no link, and without a key the service is never asked, so nothing is stored.
    expect([isShown(), element.querySelector('a, button'), localStorage.length]).toEqual([true, null, 0]);
  });
});
