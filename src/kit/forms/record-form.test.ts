import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { Logger } from '../../core/log/logger';
import { room, RoomsService, startServices, type Room } from '../../testing/records';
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
  protected override readonly logger = new Logger('form');
  protected override readonly records = inject(RoomsService);

  protected override finish(): void | Promise<void> {
    return this.ends.shift()!();
  }
}

function start() {
  TestBed.configureTestingModule({
    providers: [OpenDialog, { provide: NgbActiveModal, useValue: { close: () => undefined } }],
  });
  const server = startServices();
  return { server, form: TestBed.createComponent(RoomFormComponent).componentInstance };
}

describe('a form', () => {
  it('sends nothing after it was left, whatever its button still waited for', async () => {
    const { form, server } = start();
    let check!: () => void;
    vi.spyOn(form as unknown as { check: () => Promise<void> }, 'check').mockReturnValue(
      new Promise((resolve) => (check = resolve)),
    );
    form.update();
    TestBed.inject(OpenDialog).hasEnded = true;
    check();
    await form.saving();
    expect([form.saving(), server.requests()]).toEqual([null, []]);
  });

  it('changes the record that it has created when it stays open, and sends only what was changed since', async () => {
    const { form, server } = start();
    const next = (request: string) => vi.waitFor(() => server.next(request));
    const ended = vi.fn();
    form.ends.push(() => Promise.reject(new Error('The picture could not be sent')), ended);

    form.update();
    (await next('POST v1/rooms')).flush({ data: room('7', { name: 'Blue', color: 'navy' }) });
    await vi.waitFor(() => expect(form.saving()).toBeNull());
    form.form.controls.name.setValue('Green');
    form.update();
    (await next('GET v1/rooms/7')).flush({ data: room('7', { name: 'Blue', color: 'white' }) });
    const save = await next('PATCH v1/rooms/7');
    expect(save.request.body).toMatchObject({ data: { id: '7', attributes: { name: 'Green' } } });
    expect(Object.keys((save.request.body as { data: Room }).data.attributes)).toEqual(['name']);
    save.flush({ data: room('7', { name: 'Green' }) });
    await vi.waitFor(() => expect(ended).toHaveBeenCalled());
    expect([form.isNew(), server.requests()]).toEqual([false, []]);
  });
});
