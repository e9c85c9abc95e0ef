/*
 * Runs the merge dialog from opening to closing, in the real DOM with a fake server. The client is
 * loaded once beforehand, so that the dialog gets a known value before the new answer. The search
 * is replaced by a fixed selection, the front row is removed, and the request must then keep
 * client 2 and merge client 3 into it.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { ClientsService, type Client } from '../../../records/clients/client';
import { DialogOpener } from '../../../kit/dialogs/dialog-opener';
import { startServices, startSession } from '../../../testing/records';
// The opener fetches this too. Here it is ready before the test's time runs.
import '../mobile/clients.module';

describe('merging clients', () => {
  // Looks only in the last modal window, so that 'Confirm' is sought in the question and not in
  // the dialog beneath it. The text or the aria-label has to match.
  const buttons = (text: string) =>
    [...document.querySelectorAll<HTMLButtonElement>('ngb-modal-window:last-of-type button')].filter(
      (button) => button.textContent.trim() === text || button.ariaLabel === text,
    );
  const press = (text: string, place = 0) =>
    vi.waitFor(() => {
      // A missing or disabled button fails the expectation before the click, and waitFor tries
      // again. The click therefore happens once.
      const button = buttons(text)[place];
      expect(button?.disabled).toBe(false);
      button!.click();
    });
  const names = () => Array.from(document.querySelectorAll('app-merge-form strong'), (name) => name.textContent);

  it('keeps the first one, who stands there once, and sends what moves of the others', async () => {
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    const server = startServices();
    startSession();
    const clients = TestBed.inject(ClientsService);
    const answer = (id: string) => ({ data: { type: 'clients', id, attributes: { first_name: `Client ${id}` } } });
    // An earlier answer about the client, which comes first when he is asked for again.
    let first!: Client;
    clients.get('1').subscribe((client) => (first = client));
    server.next('GET v1/clients/1').flush(answer('1'));

    const result = clients.openClientsMerge(first);
    const load = await vi.waitFor(() => server.next('GET v1/clients/1'));
    load.flush(answer('1'));
    await vi.waitFor(() => expect(names()).toEqual(['Client 1']));
    // One row leaves nothing to merge into it.
    expect(buttons('Merge')[0]!.disabled).toBe(true);

    // The copies differ from the first client only in their id, so all three show the same name
    // and only the number of names is checked.
    const others = ['2', '3'].map((id) => Object.assign(first.copy(), { id }));
    const search = vi.spyOn(TestBed.inject(DialogOpener), 'openDialog').mockResolvedValue({ data: [first, ...others] });
    await press('Add client to merge');
    await vi.waitFor(() => expect(names()).toHaveLength(3));
    // Restored before the confirmations, which need the real opener again if they go through it.
    search.mockRestore();
    // The request expected below has client 3 with delete false and every move true, so this tick
    // must not turn up in its entry.
    document.querySelector<HTMLElement>('app-merge-form input[type=checkbox]:not([role])')!.click();

    await press('Remove form list');
    await press('Confirm');
    await vi.waitFor(() => expect(names()).toHaveLength(2));
    await press('Merge');
    await press('Confirm');
    const merge = await vi.waitFor(() => server.next('POST v1/clients/2/merge'));
    const moves = { appointments: true, sales: true, notes: true, discounts: true, groups: true };
    expect(merge.request.body).toEqual({ clients: [{ id: '3', delete: false, ...moves }] });
    merge.flush({});
    await expect(result).resolves.toBe(true);
  });
});
