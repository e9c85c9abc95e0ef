/*
 * Drives the opening hours dialog through the real DOM, with a fake server that answers only when
 * told to. The dialog is opened twice: the first run ends in a confirmed cancel, the second in a
 * save. Each run first answers the request for locations and waits for the five proposed ticks.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { WorkingHoursService } from '../../../records/staff/working-hour';
import { SessionService } from '../../../session/session.service';
import { startServices, startSession } from '../../../testing/records';
// The opener fetches this too. Here it is ready before the test's time runs.
import './working-hours.module';

/** Everything lies in sight. */
class Sight {
  constructor(private readonly tell: (changes: object[]) => void) {}
  /**
   * Reports an intersection synchronously, so whatever waits to become visible goes ahead as soon
   * as it is observed.
   */
  observe = () => this.tell([{ isIntersecting: true }]);
  disconnect = vi.fn();
}

describe('the first opening hours of a business, in a dialog', () => {
  beforeEach(() => {
    window.innerWidth = 1440;
    vi.stubGlobal('IntersectionObserver', Sight);
  });
  afterEach(() => (window.innerWidth = 1024));

  // Waits until a button with exactly this trimmed text stands inside the given place. The failing
  // expect is what makes waitFor try again.
  const button = (place: string, text: string) =>
    vi.waitFor(() => {
      const buttons = [...document.querySelectorAll<HTMLButtonElement>(`${place} button`)];
      const found = buttons.find(({ textContent }) => textContent.trim() === text);
      expect(found).toBeDefined();
      return found!;
    });

  it('are proposed, kept until the user gives them up, and saved when he wants', async () => {
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    const server = startServices();
    startSession();
    vi.spyOn(TestBed.inject(SessionService), 'hasPermission').mockReturnValue(true);
    const answerLocations = () =>
      vi.waitFor(() => {
        // Matched by its beginning, so the test does not depend on the query parameters.
        const request = server.requests().find((waiting) => waiting.startsWith('GET v1/locations?'));
        expect(request).toBeDefined();
        server.next(request!).flush({ data: [{ type: 'locations', id: '3', attributes: { name: 'Lake Street' } }] });
      });
    const open = async () => {
      // Both endings become plain words, so a dismissed dialog does not fail the test as a
      // rejected promise.
      const outcome = TestBed.inject(WorkingHoursService)
        .openFirstLocationHours()
        .then(
          () => 'saved',
          () => 'dismissed',
        );
      await answerLocations();
      await vi.waitFor(() => expect(document.querySelectorAll('app-worker-hours :checked')).toHaveLength(5));
      // Wrapped in an object on purpose: an async function that returned the bare promise would
      // not resolve until the dialog had closed.
      return { outcome };
    };

    const first = await open();
    (await button('app-location-hours', 'Cancel')).click();
    // Declining the confirmation must leave the dialog open with its five ticks.
    (await button('vn-confirmation', 'Cancel')).click();
    await vi.waitFor(() => expect(document.querySelector('vn-confirmation')).toBeNull());
    expect(document.querySelectorAll('app-worker-hours :checked')).toHaveLength(5);
    (await button('app-location-hours', 'Cancel')).click();
    (await button('vn-confirmation', 'Confirm')).click();
    // The empty list proves that giving up leaves no request waiting, and so no save.
    expect([await first.outcome, server.requests()]).toEqual(['dismissed', []]);

    const second = await open();
    (await button('app-location-hours', 'Save')).click();
    // Whether somebody else has set some meanwhile.
    await answerLocations();
    const save = await vi.waitFor(() => server.next('POST v1/working-hours/batch/update'));
    // One 08:00:00 for each of the five ticked boxes.
    expect(JSON.stringify(save.request.body).match(/08:00:00/g)).toHaveLength(5);
    save.flush({});
    expect(await second.outcome).toBe('saved');
  });
});
