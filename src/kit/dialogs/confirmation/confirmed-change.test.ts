/*
 * Follows a deletion from the question to the server: the test answers the sheet by its buttons,
 * and a fake server shows which requests went out. One record goes through a refusal, a failed
 * attempt and a successful one, in an order where each stage needs the one before it to have
 * ended.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { ServicesService } from '../../../records/services/service';
import { startServices } from '../../../testing/records';

describe('ConfirmedChange', () => {
  it('deletes after a yes, also when it takes two attempts, and never after a no', async () => {
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    const server = startServices();
    const services = TestBed.inject(ServicesService);
    const service = Object.assign(services.new(), { id: '7', isNew: false, loaded: true });
    const press = async (text: string) => {
      // The sheet may come some time after the call, so the button is looked for until it is
      // there.
      const button = await vi.waitFor(() => {
        const buttons = [...document.querySelectorAll<HTMLButtonElement>('vn-confirmation button')];
        const found = buttons.find((candidate) => candidate.textContent.includes(text));
        expect(found).toBeDefined();
        return found!;
      });
      button.click();
    };

    const refused = services.deleteService(service);
    await press('Cancel');
    await expect(refused).rejects.toBeUndefined();
    expect(server.requests()).toEqual([]);

    const deleted = services.deleteService(service);
    await press('Confirm');
    server.next('DELETE v1/services/7').flush(null, { status: 500, statusText: 'Server Error' });
    // A button that is still busy ignores the press.
    await vi.waitFor(async () => {
      await press('Confirm');
      // After an ignored press the list is empty and the whole step runs again; one entry proves
      // that the second attempt went out.
      expect(server.requests()).toEqual(['DELETE v1/services/7']);
    });
    server.next('DELETE v1/services/7').flush(null, { status: 204, statusText: 'No Content' });
    await expect(deleted).resolves.toBeUndefined();
  });
});
