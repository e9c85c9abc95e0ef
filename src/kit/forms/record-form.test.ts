/*
 * Drives the save path of `RecordForm` through a small form for rooms, whose `catchUp` and
 * `finish` run functions that a test has queued. The tests hold a save at a chosen point, play the
 * closing of the dialog, and answer the requests by hand. Saving is asynchronous, so they wait for
 * a request, a notice or a call before they go on.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { Logger } from '../../core/log/logger';
import { room, RoomsService, startServices, type Room } from '../../testing/records';
import { of } from 'rxjs';
import { ToastService } from '../../core/toast/toast.service';
import { OpenDialog } from '../dialogs/open-dialog';
import { RecordForm } from './record-form';

@Component({
  imports: [ReactiveFormsModule],
  template: '<form [formGroup]="form"><input formControlName="name" /></form>',
})
class RoomFormComponent extends RecordForm<Room> {
  override readonly thing = 'room';
  override readonly form = new FormGroup({ name: new FormControl('Blue'), color: new FormControl('navy') });
  readonly ends: (() => void | Promise<void>)[] = [];
  readonly looks: (() => Promise<void>)[] = [];
  protected override readonly logger = new Logger('form');
  protected override readonly records = inject(RoomsService);

  protected override catchUp(): Promise<void> {
    return this.looks.shift()?.() ?? Promise.resolve();
  }

  /**
   * Each successful save takes one entry, so a test must queue it before the answer arrives; with
   * none left this throws.
   */
  protected override finish(): void | Promise<void> {
    return this.ends.shift()!();
  }
}

function start() {
  // The form and the tests share this `OpenDialog`, so setting `hasEnded` or firing `ended` on it
  // plays the closing. Nothing may be injected before the module is configured.
  TestBed.configureTestingModule({
    providers: [OpenDialog, { provide: NgbActiveModal, useValue: { close: () => undefined } }],
  });
  const server = startServices();
  return { server, form: TestBed.createComponent(RoomFormComponent).componentInstance };
}

describe('a form', () => {
  it('sends what was pressed, also when it is left while its button still waits for something', async () => {
    const { form, server } = start();
    let check!: () => void;
    vi.spyOn(form as unknown as { check: () => Promise<void> }, 'check').mockReturnValue(
      new Promise((resolve) => (check = resolve)),
    );
    const ended = vi.fn();
    form.ends.push(ended);
    form.update();
    TestBed.inject(OpenDialog).hasEnded = true;
    check();
    (await vi.waitFor(() => server.next('POST v1/rooms'))).flush({ data: room('7', { name: 'Blue', color: 'navy' }) });
    await vi.waitFor(() => expect(ended).toHaveBeenCalled());
  });

  const shown = () =>
    TestBed.inject(ToastService)
      .toasts()
      .map(({ message }) => message.split('.')[0]);

  it('says that nothing was saved when it was left and something stops the save', async () => {
    const { form, server } = start();
    let stop!: () => void;
    // `stop` rejects without a reason, which `submit` takes for a refusal. With an error object
    // the notice below would not come.
    form.looks.push(() => new Promise((_, reject) => (stop = reject as () => void)));
    form.update();
    // Once the queue is empty, `catchUp` has been entered and `stop` is set. A notice given
    // earlier would not count as its news and would stay on the screen.
    await vi.waitFor(() => expect(form.looks).toEqual([]));
    TestBed.inject(OpenDialog).hasEnded = true;
    TestBed.inject(ToastService).info('The time is taken. Press the button again.');
    stop();
    await vi.waitFor(() => expect(shown()).toEqual(['Something has changed meanwhile, and nothing was saved']));
    expect(server.requests()).toEqual([]);
  });

  it('reminds whoever gives it up of a save whose answer got lost, until it has looked and found nothing', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { form, server } = start();
    vi.spyOn(server.rooms as unknown as { newestLike: () => unknown }, 'newestLike').mockReturnValue(of({ data: [] }));
    const saveAndFail = async (status: number) => {
      form.update();
      (await vi.waitFor(() => server.next('POST v1/rooms'))).flush(null, { status, statusText: 'Failed' });
      // While `saving` is set, another press is ignored and closing gives no reminder, so the
      // failed save has to be over first.
      await vi.waitFor(() => expect(form.saving()).toBeNull());
      const toasts = TestBed.inject(ToastService);
      toasts.clear();
      TestBed.inject(OpenDialog).ended.next();
      return shown();
    };
    // After 504 the record may exist, so the doubt stays. The next press looks first, finds
    // nothing and ends the doubt, and 422 is a plain refusal that begins no new one.
    expect(await saveAndFail(504)).toEqual(['The last attempt may have arrived']);
    expect(await saveAndFail(422)).toEqual([]);

    // Left before the second press has its answer.
    await saveAndFail(504);
    const ended = vi.fn();
    form.ends.push(ended);
    TestBed.inject(ToastService).clear();
    form.update();
    TestBed.inject(OpenDialog).hasEnded = true;
    // The running save holds the reminder back, and its success then ends the doubt, so no notice
    // follows.
    TestBed.inject(OpenDialog).ended.next();
    (await vi.waitFor(() => server.next('POST v1/rooms'))).flush({ data: room('7') });
    await vi.waitFor(() => expect(ended).toHaveBeenCalled());
    expect(shown()).toEqual([]);
  });

  it('changes the record that it has created when it stays open, and sends only what was changed since', async () => {
    const { form, server } = start();
    const next = (request: string) => vi.waitFor(() => server.next(request));
    const ended = vi.fn();
    // The first `finish` fails although the room is created, which keeps the form open for a
    // second press.
    form.ends.push(() => Promise.reject(new Error('The picture could not be sent')), ended);

    form.update();
    (await next('POST v1/rooms')).flush({ data: room('7', { name: 'Blue', color: 'navy' }) });
    await vi.waitFor(() => expect(form.saving()).toBeNull());
    form.form.controls.name.setValue('Green');
    form.update();
    // The server now has white, the form still navy. Navy is what the first save sent, so it does
    // not count as a change and the PATCH leaves white alone. The name went from Blue to Green and
    // is sent.
    (await next('GET v1/rooms/7')).flush({ data: room('7', { name: 'Blue', color: 'white' }) });
    const save = await next('PATCH v1/rooms/7');
    expect(save.request.body).toMatchObject({ data: { id: '7', attributes: { name: 'Green' } } });
    expect(Object.keys((save.request.body as { data: Room }).data.attributes)).toEqual(['name']);
    save.flush({ data: room('7', { name: 'Green' }) });
    await vi.waitFor(() => expect(ended).toHaveBeenCalled());
    expect([form.isNew(), server.requests()]).toEqual([false, []]);
  });
});
