/*
 * Drives the form, the view and the row display of notes and checks which requests they send and
 * which dialogs remain. Client 7 and note 5 are built anew for every test, both marked as stored.
 * Dialogs are looked up in the document, since they do not lie within a fixture. Each answer of
 * the server is given by hand, which lets a test decide whether it comes before or after the
 * user's input.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { ClientsService, type Client } from '../../records/clients/client';
import { toMany } from '../../json-api/relationships';
import { NotesService, type Note } from '../../records/clients/note';
import { startServices } from '../../testing/records';
import { DialogStack } from '../../kit/dialogs/dialog-stack.service';
// The opener fetches this too. Here it is ready before the test's time runs.
import './note-form/note-form.component';
import { NotesRenderComponent } from './shared/notes-render.component';

/**
 * The form and the view ask for the same relations, so this one key finds the requests of both.
 */
const noteWithOwner = 'GET v1/notes/5?include=notable,media';

describe('notes', () => {
  let server: ReturnType<typeof startServices>;
  let owner: Client;
  let note: Note;

  beforeEach(() => {
    // Without animations a closed window need not wait for a transition before it leaves the
    // document.
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    server = startServices();
    // With isNew false a save goes out as PATCH to the record's id; a new note is sent as POST.
    const stored = { isNew: false, loaded: true };
    owner = Object.assign(TestBed.inject(ClientsService).new(), { id: '7', ...stored });
    note = Object.assign(TestBed.inject(NotesService).new(), { id: '5', ...stored });
    Object.assign(note.attributes, { note: '<b>Late</b>', color: 'eb134c', visible: true, order_index: 3 });
  });

  // Some tests end with a dialog still open, which would otherwise stand in the same document
  // during the next one.
  afterEach(() => TestBed.inject(DialogStack).clear());

  // Looks only in the last window, so with the form above the view it finds the form's elements. A
  // failed expect makes waitFor try again until the element is there. An empty text fits every
  // element, and then the first match of the selector is taken.
  const find = (selector: string, text = '') =>
    vi.waitFor(() => {
      const all = document.querySelectorAll<HTMLElement>(`ngb-modal-window:last-of-type ${selector}`);
      const found = [...all].find((element) => element.textContent.includes(text));
      expect(found).toBeDefined();
      return found!;
    });
  const press = async (text: string) => (await find('.mobile-modal-footer button', text)).click();
  const write = async (text: string) => {
    const field = (await find('textarea')) as HTMLTextAreaElement;
    field.value = text;
    // Setting the value by script fires no event, and Angular's form control learns of it only
    // through this one.
    field.dispatchEvent(new Event('input'));
  };
  const fail = { status: 500, statusText: 'Server Error' };

  it('save only what was changed, even when the server did not tell more of them', async () => {
    const result = TestBed.inject(NotesService).openForm(note, null);
    const field = (await find('textarea')) as HTMLTextAreaElement;
    // The load fails on purpose: the field must keep the text from the note that was handed in.
    server.next(noteWithOwner).flush(null, fail);
    expect(field.value).toBe('<b>Late</b>');

    await write('On time');
    await press('Save');
    const save = await vi.waitFor(() => server.next('PATCH v1/notes/5'));
    const attributes = { note: 'On time' };
    // The color and visible attributes are missing because nobody touched them, and the
    // relationships are empty because the form was opened without an owner.
    expect(save.request.body).toEqual({ data: { type: 'notes', id: '5', attributes, relationships: {} } });
    save.flush({ data: { type: 'notes', id: '5' } });
    await expect(result).resolves.toBeUndefined();
  });

  it('keep what was typed before the stored text arrived', async () => {
    void TestBed.inject(NotesService).openForm(note, owner);
    // Typing has to come before the answer below, whose text would otherwise be the one to change.
    await write('Typed');
    const attributes = { note: 'Stored', color: 'fcb900', visible: false };
    server.next(noteWithOwner).flush({ data: { type: 'notes', id: '5', attributes } });
    await press('Save');
    const { body } = (await vi.waitFor(() => server.next('PATCH v1/notes/5'))).request as { body: object };
    // Only the text is compared, so the other attributes in the request do not matter here.
    expect(body).toMatchObject({ data: { attributes: { note: 'Typed' } } });
  });

  it('close their form and then their view when they are deleted there', async () => {
    const view = TestBed.inject(NotesService).openView(note);
    (await vi.waitFor(() => server.next(noteWithOwner))).flush({ data: { type: 'notes', id: '5' } });
    (await find('vn-mobile-modal-header button')).click();
    (await find('[aria-label="Delete note"]')).click();
    // The confirmation is searched for in the whole document, as find looks only inside modal
    // windows. The rejected promise makes waitFor try again until the button exists.
    const confirm = await vi.waitFor(() => {
      const buttons = [...document.querySelectorAll('button')];
      return (
        buttons.find(({ textContent }) => textContent.trim() === 'Confirm') ?? Promise.reject(new Error('no sheet'))
      );
    });
    confirm.click();
    (await vi.waitFor(() => server.next('DELETE v1/notes/5'))).flush(null);
    // Delete was pressed in the form, yet the promise of the view settles too: the form's result
    // has closed it.
    await expect(view).resolves.toBeUndefined();
    await vi.waitFor(() => expect(document.querySelector('ngb-modal-window')).toBeNull());
  });

  it('need a text, and belong to their owner', async () => {
    void TestBed.inject(NotesService).openForm(null, owner);
    await press('Create');
    await find('.errors');
    // Checked once the error shows, because before that an empty list of requests would prove
    // nothing.
    expect(server.requests()).toEqual([]);

    await write('Left-handed');
    await press('Create');
    const { body } = (await vi.waitFor(() => server.next('POST v1/notes'))).request as { body: object };
    // The color and visible values are the form's defaults, and the owner, client 7, has become
    // the notable relation. No file was attached, so media is absent.
    expect(body).toEqual({
      data: {
        type: 'notes',
        attributes: { note: 'Left-handed', color: '323232', visible: false },
        relationships: { notable: { data: { type: 'clients', id: '7' } } },
      },
    });
  });

  it('open from the row that they stand in without opening the row, and show what was changed', async () => {
    @Component({
      imports: [NotesRenderComponent],
      template: '<vn-notes-render [notes]="notes" />',
      host: { '(click)': 'opened = true' },
    })
    class RowComponent {
      /**
       * The handler on the host stands for a row that opens on a click; opened turns true if a
       * click on the note bubbles up to it.
       */
      readonly notes = Object.assign(toMany<Note>(), { data: [note] });
      opened = false;
    }
    // Replaced so that the click opens no dialog and the call can be examined.
    const openView = vi.spyOn(TestBed.inject(NotesService), 'openView').mockResolvedValue();
    const fixture = TestBed.createComponent(RowComponent);
    const row = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
    // The tags are visible as text, which shows that a note's markup is not rendered.
    expect(row.textContent).toContain('<b>Late</b>');

    row.querySelector('button')!.click();
    expect([fixture.componentInstance.opened, openView.mock.lastCall![0]]).toEqual([false, note]);
    // The finished save is announced as a change, upon which the component fetches this one note
    // again, without an include.
    note.saveOnly({ note: 'On time' });
    server.next('PATCH v1/notes/5').flush({ data: { type: 'notes', id: '5' } });
    const reload = await vi.waitFor(() => server.next('GET v1/notes/5'));
    // The answer also turns visible from true to false, so no element with the role img may be
    // left below.
    reload.flush({ data: { type: 'notes', id: '5', attributes: { note: 'On time', visible: false } } });
    await fixture.whenStable();
    expect(row.textContent.trim()).toBe('On time');
    expect(row.querySelector('[role=img]')).toBeNull();
  });
});
