/*
 * Puts the employee list and the resource list of a service into one reactive form and checks the
 * rows that they write into its form arrays. The tests hand records in through the screen's
 * signals, wait until the fixture has settled, and then read the labels on the page or the raw
 * values of the rows. Prices and employees are separate records with separate ids, so the tests
 * also pin down which of the two a row stands for.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { LocationsService } from '../../records/business/location';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { ResourcesService, type Resource } from '../../records/services/resource';
import { ServicePricesService, type ServicePrice } from '../../records/services/service-price';
import { startServices, startSession } from '../../testing/records';
import type { RecordList } from './loaded-checkbox-list';
import type { SelectionRow } from '../../kit/inputs/selection-row';
import { CheckboxServiceEmployeeComponent } from './checkbox-service-employee.component';
import { CheckboxServiceResourceComponent } from './checkbox-service-resource.component';

@Component({
  imports: [CheckboxServiceEmployeeComponent, CheckboxServiceResourceComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-checkbox-service-employee-list
      formArrayName="employees"
      [options]="prices()"
      [selectedJsonResources]="booked()"
      [singleResource]="isSingle()"
    />
    <vn-form-checkbox-service-resource-list formArrayName="resources" [options]="rooms()" />
  </form>`,
})
class ScreenComponent {
  readonly isSingle = signal(false);
  readonly prices = signal<RecordList<ServicePrice>>({ data: [] });
  readonly booked = signal<RecordList<Employee>>({ data: [] });
  readonly rooms = signal<RecordList<Resource>>({ data: [] });
  readonly form = new FormGroup({
    employees: new FormArray<SelectionRow<ServicePrice>>([]),
    resources: new FormArray<SelectionRow<Resource>>([]),
  });
}

describe('who and what a service needs', () => {
  // Services and session are started before the screen is created, and the two builders take their
  // records from the same TestBed that the screen uses.
  const open = () => {
    startServices();
    startSession();
    const fixture = TestBed.createComponent(ScreenComponent);
    // Builds a price together with an employee of its own: price('ana', 0) gives the price the id
    // 'price ana' and the employee the id 'ana'. The given attributes are assigned last, so a test
    // can override the defaults, for instance with active: false.
    const price = (id: string, amount: number, attributes: Partial<Employee['attributes']> = {}, old_price = 0) => {
      const employee = Object.assign(TestBed.inject(EmployeesService).new(), { id });
      Object.assign(employee.attributes, { first_name: `<b>${id}</b>`, last_name: null }, attributes);
      const record = Object.assign(TestBed.inject(ServicePricesService).new(), { id: `price ${id}` });
      Object.assign(record.attributes, { price: amount, old_price, price_type: 'fixed' });
      record.relationships.employee.data = employee;
      return record;
    };
    const room = (id: string, location?: string) => {
      const record = Object.assign(TestBed.inject(ResourcesService).new(), { id });
      record.attributes.name = 'Chair';
      // Without a location the record keeps the relationship as the service made it, which lets a
      // test build two chairs that differ in nothing but their id.
      if (location) {
        const place = TestBed.inject(LocationsService).new();
        place.attributes.name = location;
        record.relationships.location.data = place;
      }
      return record;
    };
    return { fixture, screen: fixture.componentInstance, price, room };
  };
  // Reads raw values because the plain value of a form leaves out disabled controls, and a locked
  // row that is ticked would then go unnoticed.
  const ticked = (array: FormArray) =>
    (array.getRawValue() as { id: string; selected: boolean }[]).flatMap(({ id, selected }) => (selected ? id : []));

  it('shows prices, typed names as text, and locks whoever is hidden unless booked already', async () => {
    const { fixture, screen, price } = open();
    const gone = price('gone', 10, { active: false });
    // What is booked is an employee, while the rows are prices, so the list has to find the tick
    // through the employee of each price.
    screen.booked.set({ data: [gone.relationships.employee.data!] });
    screen.prices.set({ data: [price('ana', 0), price('ben', 20, {}, 25), gone, price('cora', 5, { active: false })] });
    await fixture.whenStable();

    const rows = screen.form.controls.employees;
    const element = fixture.nativeElement as HTMLElement;
    const texts = [...element.querySelectorAll('label')].map(({ textContent }) => textContent.trim());
    // The first label comes before those of the rows, hence the slice from 1. A price of 0 reads
    // as Free, an old price of 25 follows the current 20, a last name of null leaves no trace, and
    // the tags appear as plain text.
    expect(texts.slice(1, 3)).toEqual(['<b>ana</b> - Free', '<b>ben</b> - 20 EUR 25 EUR']);
    // The third and the fourth employee are both inactive, yet only the fourth is locked: the
    // third is booked, so that tick must stay open to removal.
    expect(rows.controls.map(({ controls }) => controls.selected.disabled)).toEqual([false, false, false, true]);
    expect(ticked(rows)).toEqual(['price gone']);
  });

  it('keeps one tick where one is enough', async () => {
    const { fixture, screen, price } = open();
    screen.isSingle.set(true);
    screen.prices.set({ data: [price('ana', 1), price('ben', 2)] });
    await fixture.whenStable();
    // The boxes are clicked in page order, so ben comes after ana and the later tick has to push
    // out the earlier one.
    for (const box of (fixture.nativeElement as HTMLElement).querySelectorAll('input')) box.click();

    expect(ticked(screen.form.controls.employees)).toEqual(['price ben']);
  });

  it('keeps the ticks over new records, also of two chairs with one name, and tells these apart', async () => {
    const { fixture, screen, room } = open();
    screen.rooms.set({ data: [room('1'), room('2')] });
    await fixture.whenStable();
    screen.form.controls.resources.at(1).controls.selected.setValue(true);
    // Record 2 moves from the second place to the first. A tick bound to the place would now sit
    // on record 1.
    screen.rooms.set({ data: [room('2'), room('1'), room('3')] });
    await fixture.whenStable();
    expect(ticked(screen.form.controls.resources)).toEqual(['2']);

    screen.rooms.set({ data: [room('1', 'Hill'), room('2', 'Lake')] });
    await fixture.whenStable();
    // Both are called Chair, so the location is added to tell them apart, and the tick on 2
    // outlives the change of its label.
    expect(screen.form.controls.resources.getRawValue().map(({ name }) => name)).toEqual([
      'Chair (Hill)',
      'Chair (Lake)',
    ]);
    expect(ticked(screen.form.controls.resources)).toEqual(['2']);
  });
});
