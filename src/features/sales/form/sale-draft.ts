import type { BaseResource } from '../../../json-api/base-resource';
import { setNested } from '../../../json-api/document';
import { toOne } from '../../../json-api/relationships';
import type { Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { Business } from '../../../records/business/business';
import type { Location } from '../../../records/business/location';
import type { Client } from '../../../records/clients/client';
import type { Payment } from '../../../records/sales/payment';
import type { Sale } from '../../../records/sales/sale';
import type { SalesItem } from '../../../records/sales/sale-item';
import type { SalesTip } from '../../../records/sales/sale-tip';

/** What a sale consists of. */
export interface SaleLists {
  items: readonly SalesItem[];
  tips: readonly SalesTip[];
  payments: readonly Payment[];
}

/** What the form says. */
export interface SaleDraft extends SaleLists {
  location: Location | null;
  client: Client | null;
  /** Whose visit the sale checks out, when it was opened from there. */
  appointmentClient: AppointmentClient | null;
  business: Business | null;
}

/** Writes the draft into a record that is about to be sent, with all that belongs to it inside. */
export function fillSale(sale: Sale, draft: SaleDraft): void {
  const { relationships, attributes } = sale;
  relationships.location.data = draft.location;
  if (draft.appointmentClient) relationships.appointmentClient.data = draft.appointmentClient;
  relationships.client.data = draft.client;
  relationships.business.data = draft.business;
  for (const name of ['items', 'tips', 'payments'] as const) {
    const records: readonly BaseResource[] = draft[name];
    setNested(
      attributes,
      name,
      records.map((record) => record.toObject().data),
    );
  }
}

/** Makes `item` sell what was booked. */
export function generateSaleItem(item: SalesItem, booked: AppointmentService, appointment: Appointment): SalesItem {
  const { name, service } = nameOf(booked);
  const price = Number(booked.attributes.price);
  Object.assign(item.attributes, {
    name: name ? `${service} - ${name}` : service,
    quantity: 1,
    unit_amount: price,
    total_amount: price,
  });
  const known = booked.copy();
  known.relationships.appointment.data = appointment;
  item.relationships.appointmentService.data = known;
  return item;
}

/** The server takes an item's empty price option for a fault. */
export function withoutEmptyPrice(item: SalesItem): SalesItem {
  if (!item.relationships.servicePrice.data?.id) item.relationships.servicePrice = toOne();
  return item;
}

function nameOf({ relationships }: AppointmentService): { name: string; service: string } {
  const price = relationships.servicePrice.data;
  return { name: price?.attributes.name ?? '', service: price?.relationships.service.data?.attributes.name ?? '' };
}
