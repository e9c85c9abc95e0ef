/*
 * Renders the list in a test injector, sends toasts through the service that the list itself
 * reads, and judges the result by the DOM alone. `start` sets this up anew for each test, and each
 * change has to be followed by `settled` before the DOM is read or clicked.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '../../../core/toast/toast.service';
import { ToastListComponent } from './toast-list.component';

describe('ToastListComponent', () => {
  const start = () => {
    const fixture = TestBed.createComponent(ToastListComponent);
    const list = fixture.nativeElement as HTMLElement;
    return { service: TestBed.inject(ToastService), list, settled: () => fixture.whenStable() };
  };

  it('counts the showings of a toast beside its title', async () => {
    const { service, list, settled } = start();
    // Kind, title and message stay the same, and the list tracks its toasts by these three, so the
    // first title has to show 3.
    for (let time = 1; time <= 3; time++) service.error('You don`t have permission to access', 'Access Denied');
    await settled();
    expect(list.querySelector('.title')?.textContent).toMatch(/Access Denied\s+\[3\]/);
  });

  it('shows plain text, and markup without what could run only where it is asked for', async () => {
    const { service, list, settled } = start();
    service.info('<b>Saved</b><img src="x" onerror="alert(1)">', '', { enableHtml: true });
    service.info('<b>Ana</b> booked');
    await settled();
    const [markup, plain] = list.querySelectorAll('[role=alertdialog]');
    expect(markup?.querySelector('b')?.textContent).toBe('Saved');
    expect(markup?.innerHTML).not.toContain('onerror');
    expect(plain?.textContent.trim()).toBe('<b>Ana</b> booked');
  });

  it('does on a tap what the toast offers, and nothing when it is only closed', async () => {
    const { service, list, settled } = start();
    const onTap = vi.fn();
    service.info('New booking', '', { onTap, closeButton: true });
    await settled();
    list.querySelector<HTMLElement>('.toast-close-button')!.click();
    await settled();
    // Had the click on the button bubbled up to the toast, `tap` would have run and the count
    // would be 1.
    expect([onTap.mock.calls.length, list.textContent.trim()]).toEqual([0, '']);

    // The mock is the same one, still at 0 calls, so the 1 below comes from this toast.
    service.info('New booking', '', { onTap });
    await settled();
    list.querySelector<HTMLElement>('[role=alertdialog]')!.click();
    await settled();
    expect([onTap.mock.calls.length, list.textContent.trim()]).toEqual([1, '']);
  });
});
