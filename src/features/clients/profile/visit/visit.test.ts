/*
 * Checks two small displays with records built in memory. The first part gives a service two
 * visitors and looks at it as client 1, 2 or a stranger, to prove that the status and reason
 * belong to the right one. The second part renders a row of sales with different balances and
 * compares their texts in order.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppointmentClientsService } from '../../../../records/appointments/appointment-client';
import { AppointmentServicesService } from '../../../../records/appointments/appointment-service';
import { AppointmentStatusesService } from '../../../../records/appointments/appointment-status';
import { ClientsService } from '../../../../records/clients/client';
import { SalesService, type Sale } from '../../../../records/sales/sale';
import { startServices } from '../../../../testing/records';
import { ClientVisitStatusComponent } from './client-visit-status.component';
import { SalePaidStatusComponent } from '../../../sales/shared/sale-paid-status.component';

describe('one client’s view of a booked service', () => {
  // Calls `inject`, so it has to run inside an injection context.
  const visitOf = (status: string, cancellation_reason: string) => {
    const visit = inject(AppointmentServicesService).new();
    // Client 1 gets the status under test, while client 2 stays confirmed with id 2. Both carry
    // the same reason, so a popover for client 2 would show that the status was ignored.
    for (const id of ['1', '2']) {
      const visitor = inject(AppointmentClientsService).new();
      visitor.addRelationship(Object.assign(inject(ClientsService).new(), { id }), 'client');
      const state = Object.assign(inject(AppointmentStatusesService).new(), { id: id === '1' ? status : '2' });
      state.attributes.name = id === '1' ? 'No Show' : 'Confirmed';
      visitor.addRelationship(state, 'status');
      visitor.attributes.cancellation_reason = cancellation_reason;
      // The visitor takes the same id as its client, which keeps the two visitors apart in the
      // relationship.
      visit.addRelationship(Object.assign(visitor, { id }), 'clients');
    }
    return visit;
  };

  // Each case expects the tag's text and whether a popover button exists. Status 9 with "Ill" has
  // both; an empty reason, status 6 or the confirmed client 2 loses the button; client 3 is no
  // visitor and gets nothing.
  for (const { clientId, status, reason, shown } of [
    { clientId: '1', status: '9', reason: 'Ill', shown: ['appointment_status_no_show', true] },
    { clientId: '1', status: '9', reason: '', shown: ['appointment_status_no_show', false] },
    { clientId: '1', status: '6', reason: 'Ill', shown: ['appointment_status_no_show', false] },
    { clientId: '2', status: '9', reason: 'Ill', shown: ['appointment_status_confirmed', false] },
    { clientId: '3', status: '9', reason: 'Ill', shown: ['', false] },
  ]) {
    it(`is ${JSON.stringify(shown)} for client ${clientId}, status ${status} and the reason "${reason}"`, async () => {
      startServices();
      const fixture = TestBed.createComponent(ClientVisitStatusComponent);
      // The services must be set up before this, since the records come from them.
      const visit = TestBed.runInInjectionContext(() => visitOf(status, reason));
      fixture.componentRef.setInput('visit', visit);
      fixture.componentRef.setInput('clientId', clientId);
      await fixture.whenStable();
      const element = fixture.nativeElement as HTMLElement;
      // The popover shows its reason on demand, so its button is what proves that there is one.
      expect([element.textContent.trim(), !!element.querySelector('button')]).toEqual(shown);
    });
  }
});

describe('SalePaidStatusComponent', () => {
  @Component({
    imports: [SalePaidStatusComponent],
    template: `@for (sale of sales; track $index) {
      <vn-sale-paid-status [sale]="sale" />
    }`,
  })
  class SalesComponent {
    /**
     * Covers a number below zero, zero as text, a number above zero, a missing balance and text
     * that is no number. The cast lets a null be added to the array later.
     */
    readonly sales = [-0.01, '0.00', 0.01, null, 'n/a'].map((balance) => {
      const sale = inject(SalesService).new();
      Object.assign(sale.attributes, { balance });
      return sale as Sale | null;
    });
  }

  it('tells from the balance how far a sale is paid, and without a sale that nothing is', async () => {
    startServices();
    const fixture = TestBed.createComponent(SalesComponent);
    // A missing sale differs from a sale with a missing balance: the first reads "Unpaid", the
    // second stays empty. It has to be added before the wait, as a plain array tells nobody of
    // changes.
    fixture.componentInstance.sales.push(null);
    await fixture.whenStable();
    const tags = (fixture.nativeElement as HTMLElement).querySelectorAll('vn-sale-paid-status');
    const texts = Array.from(tags, (tag) => tag.textContent.trim());
    // In the order of the array: -0.01 is partly paid, '0.00' paid and 0.01 over paid. Null and
    // 'n/a' give no text, and the sale that is null comes last.
    expect(texts).toEqual(['Partial paid', 'Paid', 'Over paid', '', '', 'Unpaid']);
  });
});
