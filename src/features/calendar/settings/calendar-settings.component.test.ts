/*
 * Drives the settings dialog through its rendered window, opened by the real DialogOpener. Before
 * each test two employees and one resource are picked in the service, the dialog is opened and its
 * request for locations is answered with 3 and 4. The tests press buttons by their text and then
 * await the shared `result`, which resolves when the settings are applied.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { BaseCollection } from '../../../json-api/base-collection';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { LocationsService } from '../../../records/business/location';
import { ResourcesService, type Resource } from '../../../records/services/resource';
import { startServices, startSession } from '../../../testing/records';
import { DialogStack } from '../../../kit/dialogs/dialog-stack.service';
import { CalendarSettingsComponent } from './calendar-settings.component';
import { CalendarSettingsService, type CalendarSettings } from '../shared/calendar-settings.service';

describe('the dialog with the settings of the calendar', () => {
  let settings: CalendarSettingsService;
  beforeEach(async () => {
    localStorage.clear();
    // Without animation the windows come and go without waiting for transitions.
    TestBed.configureTestingModule({ providers: [{ provide: NgbConfig, useValue: { animation: false } }] });
    const server = startServices();
    startSession();
    settings = TestBed.inject(CalendarSettingsService);
    await settings.ready;
    // The picks must be in the service before the dialog opens, because the component copies them
    // once, while it is constructed.
    settings.selectedEmployees = picks(TestBed.inject(EmployeesService), '5', '7');
    settings.selectedResources = picks(TestBed.inject(ResourcesService), '1');
    result = TestBed.inject(DialogOpener).openDialog<CalendarSettingsComponent, CalendarSettings>(
      CalendarSettingsComponent,
      {},
      sliding,
    );
    await vi.waitFor(() => expect(server.requests()).toHaveLength(1));
    server.next(server.requests()[0]!).flush({ data: ['3', '4'].map((id) => ({ type: 'locations', id })) });
  });
  afterEach(() => TestBed.inject(DialogStack).clear());

  let result: Promise<CalendarSettings>;
  // Rows get nothing but an id: `picks(service, '5', '7')` gives a collection with two rows.
  function picks<Row extends Employee | Resource>(service: { new: () => Row }, ...ids: string[]): BaseCollection<Row> {
    const list = new BaseCollection<Row>();
    list.data = ids.map((id) => Object.assign(service.new(), { id }));
    return list;
  }
  const screen = () => document.querySelector('ngb-modal-window')!;
  const row = () => screen().querySelector('vn-mobile-table-row')!.textContent.trim();
  const press = (text: string) => {
    const labels = [...screen().querySelectorAll<HTMLElement>('button, label')];
    // The whole trimmed text has to match, so "Week" does not hit "List week". A text that is not
    // on the screen makes the test throw.
    labels.find(({ textContent }) => textContent?.trim() === text)!.click();
  };
  // Reduces the collections and the location to ids, so that `toEqual` compares plain values
  // instead of records.
  const apply = async () => {
    press('Apply settings');
    const { selectedEmployees, selectedResources, location, ...values } = await result;
    const ids = [selectedEmployees, selectedResources].map((list) => list?.data.map(({ id }) => id));
    return [...ids, location?.id, values];
  };
  // The defaults of the service, as the storage was cleared. The slot "00:15:00" arrives as 15,
  // because the form works in minutes.
  const unchanged = {
    slotDuration: 15,
    outsideWorkingHours: 2,
    viewBy: 'employees',
    initialView: 'resourceTimeGridDay',
  };

  it('hands back all settings, the columns of both kinds too', async () => {
    expect(row()).toBe('Filter by Employees - (2 selected)');
    press('Resources');
    await vi.waitFor(() => expect(row()).toBe('Filter by Resources - (1 selected)'));
    press('List week');
    expect(await apply()).toEqual([
      ['5', '7'],
      ['1'],
      '3',
      { ...unchanged, viewBy: 'resources', initialView: 'listWeek' },
    ]);
  });

  it('forgets the chosen employees with their location, and leaves those of the calendar alone', async () => {
    const change = (id: string) => {
      const location = Object.assign(TestBed.inject(LocationsService).new(), { id });
      TestBed.inject(EventQueueService).publish(AppEventsEnum.LocationChanged, location);
    };
    // A new object with the id that the form already holds. The ids are equal, so both picks stay;
    // only id 4 below empties them.
    change('3');
    await TestBed.inject(CalendarSettingsService).ready;
    expect(row()).toBe('Filter by Employees - (2 selected)');
    change('4');
    await vi.waitFor(() => expect(row()).toBe('Filter by Employees - all'));
    // Only the employees go with the location; resource 1 is still picked.
    expect(await apply()).toEqual([[], ['1'], '4', unchanged]);
    // The dialog has put a new collection into its own signal, so the one in the service still has
    // both rows.
    expect(settings.selectedEmployees.data).toHaveLength(2);
  });
});
