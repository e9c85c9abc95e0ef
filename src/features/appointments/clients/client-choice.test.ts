/*
 * Runs the status select and the referral source select together in a small host component and
 * drives them through real change events. The open helper prepares the client's record, renders
 * the host and returns functions that choose an option and read what is shown. The host only notes
 * what the selects emit and leaves the record alone, so the tests can tell a choice from a stored
 * value.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { AppointmentClientsService } from '../../../records/appointments/appointment-client';
import { AppointmentStatusesService, type AppointmentStatus } from '../../../records/appointments/appointment-status';
import { ReferralSourcesService, type ReferralSource } from '../../../records/clients/referral-source';
import { AppointmentStatusSelectComponent } from '../shared/appointment-status-select.component';
import { ReferralSourceSelectComponent } from './referral-source-select.component';

@Component({
  imports: [AppointmentStatusSelectComponent, ReferralSourceSelectComponent],
  template: `
    <vn-appointment-status-select [client]="client" [statuses]="statuses()" (chosen)="status = $event" />
    <vn-referral-source-select [client]="client" [sources]="sources()" (chosen)="source = $event" />
  `,
})
class RowComponent {
  readonly client = TestBed.inject(AppointmentClientsService).new();
  readonly statuses = signal<AppointmentStatus[]>([]);
  readonly sources = signal<ReferralSource[]>([]);
  readonly statusSelect = viewChild.required(AppointmentStatusSelectComponent);
  status?: AppointmentStatus;
  /**
   * Undefined until the select emits, null once it has emitted "no source": the last test relies
   * on the difference.
   */
  source?: ReferralSource | null;
}

describe('the choices beside a client of an appointment', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] }));

  const open = async (statusId: string, source?: ReferralSource) => {
    // Name and id are paired by position: "New" gets id 1, "Cancelled by client" gets id 9.
    const statuses = ['New', 'Cancelled by client'].map((name, place) => {
      const status = TestBed.inject(AppointmentStatusesService).new();
      Object.assign(status.attributes, { name });
      return Object.assign(status, { id: ['1', '9'][place]! });
    });
    const fixture = TestBed.createComponent(RowComponent);
    const row = fixture.componentInstance;
    // The reason is there from the start, so that in the first test only the status decides
    // whether the popover appears.
    row.client.attributes.cancellation_reason = 'I am ill';
    row.client.relationships.status.data = statuses.find(({ id }) => id === statusId);
    row.client.relationships.referralSource.data = source;
    row.statuses.set(statuses);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const selects = element.querySelectorAll('select');
    const choose = async (place: number, text: string) => {
      const select = selects[place]!;
      // Setting the index by script fires no event, hence the one dispatched below. A text that no
      // option holds gives -1, which leaves nothing selected.
      select.selectedIndex = [...select.options].findIndex((option) => option.text.includes(text));
      select.dispatchEvent(new Event('change'));
      await fixture.whenStable();
    };
    const shown = (place: number) => selects[place]!.selectedOptions[0]?.text.trim();
    // Looked up anew at each call, because the popover comes and goes while the selects stay.
    return { fixture, row, choose, shown, hasReason: () => !!element.querySelector('vn-popover') };
  };

  it('hands over the chosen status and shows the record’s again when the choice is taken back', async () => {
    const { fixture, row, choose, shown, hasReason } = await open('1');
    expect([shown(0), hasReason()]).toEqual(['appointment_status_new', false]);

    await choose(0, 'cancelled');
    // The popover already follows the choice (9) although the record still says 1.
    expect([row.status?.id, row.client.relationships.status.data?.id, hasReason()]).toEqual(['9', '1', true]);

    row.statusSelect().reset();
    await fixture.whenStable();
    expect([shown(0), hasReason()]).toEqual(['appointment_status_new', false]);
  });

  // The list of sources stays empty here, so the option can only come from the client's record.
  // Braces and full stop of the name must come through unchanged.
  it('offers the client’s own source although the list lacks it, whatever its name holds', async () => {
    const source = TestBed.inject(ReferralSourcesService).new();
    source.id = '7';
    source.attributes.name = 'Flyer {2026}. May';
    const { row, choose, shown } = await open('1', source);
    expect(shown(1)).toBe('Flyer {2026}. May');

    await choose(1, 'Referral source');
    expect(row.source).toBeNull();
  });
});
