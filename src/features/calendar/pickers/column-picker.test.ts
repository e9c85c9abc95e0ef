/*
 * Runs both column pickers in real dialogs against a fake server. Each test opens a dialog,
 * answers its list request, presses rows and buttons in the document, and then looks at what the
 * dialog's promise gives. The helpers must run in that order, since rows exist only after the list
 * has been answered.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { BaseCollection } from '../../../json-api/base-collection';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { LocationsService } from '../../../records/business/location';
import { ResourcesService } from '../../../records/services/resource';
import { startServices, startSession } from '../../../testing/records';
import { DialogStack } from '../../../kit/dialogs/dialog-stack.service';
import { EmployeeListComponent } from './employee-list.component';
import { ResourcesListComponent } from './resources-list.component';

describe('the pickers of calendar columns', () => {
  let server: ReturnType<typeof startServices>;
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    server = startServices();
    startSession();
  });
  // Dialogs stand in the document, outside any fixture, so one left open would be found by the
  // next test's `screen`.
  afterEach(() => TestBed.inject(DialogStack).clear());

  // The whole request is compared, filters included. Location 4 comes from the dialog's input,
  // while the session's own location is 3, as the resources request below shows.
  const employees =
    'GET v1/employees?fields[employees]=first_name,last_name,phone,order_index,active,avatar,phoneCountry,deleted_at' +
    '&filter[business_id]=2&filter[location_id]=4&filter[in_appointments]=1&filter[active]=1' +
    '&include=avatar,phoneCountry';
  const team = {
    data: [
      ['5', 'Ana', 'Petrova'],
      ['7', 'Boris', null],
    ].map(([id, first_name, last_name]) => ({
      type: 'employees',
      id,
      attributes: { first_name, last_name, phone: '88 555', active: true },
      relationships: { phoneCountry: { data: { type: 'countries', id: '1' } } },
    })),
    included: [{ type: 'countries', id: '1', attributes: { phone_code: '359' } }],
  };
  const screen = () => document.querySelector('ngb-modal-window')!;
  const rows = () => [...screen().querySelectorAll<HTMLElement>('vn-mobile-table-row')];
  // Gives the texts "true" and "false" in the order of the rows, not booleans.
  const picked = () => rows().map((row) => row.querySelector('.open')!.ariaPressed);
  // Looks for the visible text or the aria label, so that a button without text can be pressed
  // too. A label that is not there makes the test fail at the click.
  const press = (label: string) => {
    const buttons = [...screen().querySelectorAll('button')];
    buttons.find((button) => [button.textContent?.trim(), button.ariaLabel].includes(label))!.click();
  };

  // The request may go out a little after the dialog opens, so this waits for it before taking it
  // to be answered.
  const request = async (expected: string) => {
    await vi.waitFor(() => expect(server.requests()).toContain(expected));
    return server.next(expected);
  };

  // Opens the picker with picks that carry nothing but an id, which is enough because picks are
  // compared by id. The result is handed back inside an object: an async function would wait for a
  // bare promise, and this one settles only when the dialog closes. A rejection becomes the text
  // "dismissed".
  const openEmployees = async (...picked: string[]) => {
    const selectedEmployees = new BaseCollection<Employee>();
    selectedEmployees.data = picked.map((id) => Object.assign(TestBed.inject(EmployeesService).new(), { id }));
    const location = Object.assign(TestBed.inject(LocationsService).new(), { id: '4' });
    const result = TestBed.inject(DialogOpener)
      .openDialog<EmployeeListComponent, BaseCollection<Employee>>(
        EmployeeListComponent,
        { selectedEmployees, location },
        sliding,
      )
      .then(
        ({ data }) => data.map(({ id }) => id),
        () => 'dismissed',
      );
    (await request(employees)).flush(team);
    await vi.waitFor(() => expect(rows().map((row) => row.textContent?.trim())).toHaveLength(2));
    return { result, selectedEmployees };
  };

  it('hand back what was picked, those that are not listed too', async () => {
    // Employee 99 is not in the answer, so it has no row but must survive until saving.
    const { result } = await openEmployees('5', '99');
    expect(rows()[0]!.textContent).toContain('Ana Petrova');
    expect(rows()[0]!.textContent).toContain('+359 88 555');
    expect(picked()).toEqual(['true', 'false']);

    rows()[1]!.click();
    rows()[0]!.click();
    await vi.waitFor(() => expect(picked()).toEqual(['false', 'true']));
    press('Save');
    // The picks go from 5, 99 to 5, 99, 7 and then to 99, 7: a new pick goes to the end, and
    // taking one away keeps the order.
    expect(await result).toEqual(['99', '7']);
  });

  it('leave the picks alone when they are closed', async () => {
    const { result, selectedEmployees } = await openEmployees('5');
    rows()[0]!.click();
    press('Close');
    expect(await result).toBe('dismissed');
    // Row 5 was unpicked in the dialog, yet the collection passed in still holds it.
    expect(selectedEmployees.data.map(({ id }) => id)).toEqual(['5']);
  });

  it('offer the resources of the current location, and list a new one at once', async () => {
    // The form counts as finished at once, which is what makes the picker load its list a second
    // time.
    const form = vi.spyOn(TestBed.inject(ResourcesService), 'openResourcesForm').mockResolvedValue(undefined);
    const resources =
      'GET v1/resources?fields[resources]=name,active,order_index,location,deleted_at' +
      '&filter[business_id]=2&filter[location_id]=3&filter[active]=1&include=location';
    void TestBed.inject(DialogOpener).openDialog(ResourcesListComponent, {}, sliding);
    (await request(resources)).flush({ data: [] });
    await vi.waitFor(() => expect(screen().textContent).toContain('No resources were found'));

    press('Add new');
    expect(form).toHaveBeenCalledWith();
    (await request(resources)).flush({
      data: [{ type: 'resources', id: '1', attributes: { name: 'Chair', active: true } }],
    });
    await vi.waitFor(() => expect(rows()[0]!.textContent).toContain('Chair'));
  });
});
