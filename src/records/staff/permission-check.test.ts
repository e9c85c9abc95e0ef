/*
 * Checks which permissions open which screens, and what the user is told otherwise, through the
 * data services themselves. Each case fixes the set of permissions held, asks one service and
 * reads the toasts. No toast stands for permission; a refusal must give exactly one.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '../../session/session.service';
import { ToastService } from '../../core/toast/toast.service';
import { AppointmentsService } from '../appointments/appointment';
import { ClientsService } from '../clients/client';
import { ClientGroupsService } from '../clients/client-group';
import { startServices } from '../../testing/records';
import { WorkingHoursService } from './working-hour';

/** Asks with these permissions alone; gives what the user is told. */
function askWith(permissions: string[], ask: () => unknown): string[] {
  // The cases leave out the prefix: 'clients.read' is held as 'v1.clients.read'.
  const held = new Set(permissions.map((permission) => `v1.${permission}`));
  // Has to be in place before ask() runs, as the permissions are looked up during the question.
  // Whatever is not listed counts as missing.
  vi.spyOn(TestBed.inject(SessionService), 'hasPermission').mockImplementation((name) => held.has(name));
  const outcome = ask();
  // Read without awaiting the outcome, so an opener that returns a promise must refuse before it
  // first waits.
  const texts = TestBed.inject(ToastService)
    .toasts()
    .map(({ message }) => message);
  // Where the answer is a boolean, it has to agree with the toasts. Openers are judged by their
  // toasts alone.
  if (typeof outcome === 'boolean') expect(outcome).toBe(!texts.length);
  return texts;
}

/**
 * Returns a function because the table of cases is built before beforeEach runs; injecting at that
 * point would come too early.
 */
const appointments = (id: string | null, action: 'form' | 'view') => () =>
  TestBed.inject(AppointmentsService).isAllowedTo(id, action);
const groups = (id: string | null, action: 'list' | 'form') => () =>
  TestBed.inject(ClientGroupsService).isAllowedTo(id, action);
const hours = (id: string | null, action: 'list' | 'form' | 'form-working-hours') => () =>
  TestBed.inject(WorkingHoursService).isAllowedTo(id, action);
const clientForm = () => TestBed.inject(ClientsService).openClientsForm();
const clientView = () => TestBed.inject(ClientsService).openClientsView('7');

describe('What an employee may open', () => {
  beforeEach(() => {
    startServices();
  });

  // Without a fourth entry the case expects permission. An empty id counts as no record: viewing
  // appointment '' is refused as a creation, even with the read permission.
  const cases: [what: string, ask: () => unknown, permissions: string[], told?: string][] = [
    ['a new appointment', appointments(null, 'form'), ['appointments.create']],
    ['a new appointment', appointments(null, 'form'), ['appointments.update'], 'to create an appointment.'],
    ['the view of no appointment', appointments('', 'view'), ['appointments.read'], 'to create an appointment.'],
    ['an appointment', appointments('7', 'view'), ['appointments.read']],
    ['an appointment', appointments('7', 'view'), ['appointments.update'], 'to read an appointment.'],
    ['its form', appointments('7', 'form'), ['appointments.read', 'appointments.update']],
    ['its form', appointments('7', 'form'), ['appointments.create'], 'to update an appointment.'],
    ['client groups', groups(null, 'list'), ['client-groups.read'], 'to see the client groups.'],
    ['a new client group', groups(null, 'form'), ['client-groups.index'], 'to create a client group.'],
    ['a client group', groups('7', 'form'), ['client-groups.read'], 'to update a client group.'],
    ['a client group', groups('7', 'form'), ['client-groups.read', 'client-groups.update']],
    ['a new client', clientForm, ['clients.read'], 'to edit client`s information'],
    ['a client', clientView, ['clients.update'], 'to read client`s information'],
    ['blocked time', hours(null, 'list'), [], 'to see the list of blocked time.'],
    ['new blocked time', hours(null, 'form'), ['working-hours.index'], 'to create a blocked time.'],
    ['the form of blocked time', hours('7', 'form'), ['working-hours.update'], 'to update a blocked time.'],
    ['shifts', hours(null, 'form-working-hours'), ['working-hours.create'], 'to update work schedule.'],
    [
      'shifts',
      hours(null, 'form-working-hours'),
      ['working-hours.read', 'working-hours.update', 'working-hours.batch-update'],
    ],
  ];
  // The index in the title keeps cases with the same name apart. Comparing the whole list also
  // proves that several missing permissions give one message.
  it.each(cases)('%s: %#', (_, ask, permissions, told) => {
    expect(askWith(permissions, ask)).toEqual(told ? [`You\`re not allowed ${told}`] : []);
  });
});
