/*
 * Switches the location of an appointment's form and checks what becomes of the booked services,
 * the session's location and the price total. Each row fixes how many services are booked and how
 * the confirmation dialog ends; the change then runs through the subscription that followLocation
 * sets up. With nothing booked, or after a yes, the new location stays, while a refusal puts the
 * old one back.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '../../../session/session.service';
import { AppointmentServicesService } from '../../../records/appointments/appointment-service';
import { LocationsService } from '../../../records/business/location';
import { startServices, startSession } from '../../../testing/records';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { replaceRecords } from '../../../record-kit/searches/record-rows';
import { BookingPlace } from './booking-place.service';
import { PricePreview } from './price-preview.service';

describe('another location for an appointment', () => {
  it.each([
    { booked: 0, isSure: false, asked: 0, place: '4', left: 0 },
    { booked: 2, isSure: true, asked: 1, place: '4', left: 0 },
    { booked: 2, isSure: false, asked: 1, place: '3', left: 2 },
  ])('$booked services, sure: $isSure', async ({ booked, isSure, asked, place, left }) => {
    TestBed.configureTestingModule({ providers: [BookingPlace, PricePreview] });
    startServices();
    startSession();
    const selected: (string | undefined)[] = [];
    vi.spyOn(TestBed.inject(SessionService), 'selectLocation').mockImplementation((location) => {
      selected.push(location?.id);
      return Promise.resolve();
    });
    const open = vi.spyOn(TestBed.inject(ConfirmationService), 'open');
    if (isSure) open.mockResolvedValue(true);
    else open.mockRejectedValue(undefined);
    const prices = TestBed.inject(PricePreview);
    // Shows whether clear() ran, which would set 0. Without booked services the change goes
    // through before reaching it, so 40 remains.
    prices.total.set(40);

    const form = TestBed.inject(BookingPlace).createForm('single');
    const services = Array.from({ length: booked }, () => TestBed.inject(AppointmentServicesService).new());
    replaceRecords(form.controls.services, services);
    // Has to precede setValue: it remembers the control's present value, here 3, as the one to
    // return to.
    TestBed.inject(BookingPlace).followLocation(form);
    form.controls.location.setValue(Object.assign(TestBed.inject(LocationsService).new(), { id: '4' }));
    // setValue returns before the promises behind it settle; the timer fires after their pending
    // callbacks.
    await new Promise((resolve) => setTimeout(resolve));

    expect([open.mock.calls.length, form.value.location?.id, form.value.services?.length]).toEqual([
      asked,
      place,
      left,
    ]);
    expect(selected).toEqual(place === '4' ? ['4'] : []);
    expect(prices.total()).toBe(booked && isSure ? 0 : 40);
  });
});
