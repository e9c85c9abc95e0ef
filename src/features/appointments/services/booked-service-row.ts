import { ExtraTimeTypeEnum } from '../../../records/services/extra-time-type.enum';
import { addMinutes, minutesOf, timeOf } from '../../../core/time/plain-time';
import type { AppointmentService } from '../../../records/appointments/appointment-service';

/** What the list shows of one booked service. */
export interface BookedServiceRow {
  booked: AppointmentService;
  name: string;
  priceName: string;
  /** Of the bar at the left; none for a service without a colour. */
  color: string | null;
  start: string;
  end: string;
  duration: number;
  employees: string;
  resources: string;
  note: string;
  /** A word in place of the amount, or before it. */
  priceWord: 'Free' | 'From' | null;
  amount: number | null;
  /** Minutes. */
  blockedBefore: string | number | null;
  blockedAfter: string | number | null;
  /** Minutes until the next service; 0 when it follows at once. */
  gap: number;
}

/** By time of day, whatever the dates say. Services of the same minute keep their order. */
export function compareStarts(first: AppointmentService, second: AppointmentService): number {
  return minutesOf(first.attributes.start_at) - minutesOf(second.attributes.start_at) || 0;
}

/** Where a service that is added next starts. Nothing before the server has worked out the end of the last one. */
export function endOfLast(services: readonly AppointmentService[]): string | undefined {
  const last = services.at(-1)?.attributes;
  if (!last?.end_at) return undefined;
  const isProcessed = last.extra_time_type === ExtraTimeTypeEnum.processingTimeAfter;
  return addMinutes(last.end_at, isProcessed ? Number(last.extra_time_duration) : 0);
}

export function toRows(services: readonly AppointmentService[]): BookedServiceRow[] {
  return services.map((booked, place) => ({ ...describe(booked), gap: gapBetween(booked, services[place + 1]) }));
}

function describe(booked: AppointmentService): Omit<BookedServiceRow, 'gap'> {
  const { attributes, relationships } = booked;
  const service = booked.getRelationService();
  const blocked = (type: ExtraTimeTypeEnum) =>
    attributes.extra_time_type === type ? attributes.extra_time_duration || 0 : null;
  return {
    booked,
    name: service?.attributes.name ?? '',
    priceName: relationships.servicePrice.data?.attributes.name ?? '',
    color: service?.attributes.color ? `#${service.attributes.color}` : null,
    start: timeOf(attributes.start_at_input),
    end: timeOf(attributes.end_at || addMinutes(attributes.start_at_input, Number(attributes.duration))),
    duration: Number(attributes.duration),
    employees: relationships.employees.data.map((employee) => employee.names()).join(', '),
    resources: relationships.resources.data.map((resource) => resource.attributes.name).join(', '),
    note: attributes.note,
    ...describePrice(booked),
    blockedBefore: blocked(ExtraTimeTypeEnum.blockedTimeBefore),
    blockedAfter: blocked(ExtraTimeTypeEnum.blockedTimeAfter),
  };
}

function describePrice({ attributes }: AppointmentService): Pick<BookedServiceRow, 'priceWord' | 'amount'> {
  const price = Number(attributes.price);
  if (!price || !attributes.price_type || attributes.price_type === 'free') return { priceWord: 'Free', amount: null };
  return { priceWord: attributes.price_type === 'from' ? 'From' : null, amount: price };
}

function gapBetween(booked: AppointmentService, next: AppointmentService | undefined): number {
  const gap = minutesOf(next?.attributes.start_at) - minutesOf(booked.attributes.end_at);
  return gap > 0 ? gap : 0;
}
