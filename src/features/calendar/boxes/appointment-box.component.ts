/*
 * Prepares what the template draws for one booked service: texts, class names and a colour. The
 * booking comes in as a signal input and `content` derives the shared values from it. The host
 * classes, the host colour and the detail lines read `content` again, so a new booking updates
 * them together. Whatever belongs to the clients rather than to the service, such as the status,
 * is merged into one value first, because a service can be booked for several clients.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AppointmentStatusEnum } from '../../../records/appointments/appointment-status.enum';
import { CreatedChannelEnum } from '../../../records/appointments/created-channel.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Translator } from '../../../core/texts/translator';
import { timeOf } from '../../../core/time/plain-time';
import { AppointmentServicesService, type AppointmentService } from '../../../records/appointments/appointment-service';
import { ServiceTypeEnum } from '../../../records/services/service';
import { hexToRgbA } from './hex-to-rgba';

/** How the bar at the side shows a status; a plain bar stands for all others. */
const bars: Record<string, string> = {
  [AppointmentStatusEnum.New]: 'dashed',
  [AppointmentStatusEnum.InProgress]: 'wide',
  [AppointmentStatusEnum.Served]: 'wide',
  [AppointmentStatusEnum.NoShow]: 'hollow',
};

/**
 * One booked service, in the grid or as a row of the list. A week has hundreds of these boxes, so they place no pipes,
 * icons and tooltips of their own: `BoxTooltipsComponent` shows the names of the marks.
 */
@Component({
  selector: 'vn-appointment',
  templateUrl: './appointment-box.component.html',
  styleUrls: ['./box.css', './appointment-box.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'look()', '[style.--color]': 'content().color' },
})
export class AppointmentBoxComponent {
  /**
   * Required, so reading it before the parent has bound it throws. The computed values below run
   * lazily and first read it while rendering.
   */
  readonly appointmentService = input.required<AppointmentService>();
  readonly isInList = input(false);

  private readonly translator = inject(Translator);
  private readonly services = inject(AppointmentServicesService);
  protected readonly icons = IconsEnum;

  protected readonly content = computed(() => {
    const booked = this.appointmentService();
    const { attributes, relationships } = booked;
    const about = relationships.appointment.data?.attributes;
    const service = booked.getRelationService()?.attributes;
    // One entry per client, with an empty string where the client record is absent, so the length
    // still tells how many are booked.
    const names = relationships.clients.data.map((client) => client.relationships.client.data?.names() ?? '');
    const isPaid = booked.isPaid();
    const status = sharedStatus(booked);
    // The names fill either `group` or `client`. Two clients give `group` both names and `client`
    // an empty string; one client gives `group` null and `client` the name; without clients both
    // stay empty. A cancelled class is not faded, unlike other cancelled bookings. A status
    // without an entry in `bars`, or no shared status, leaves the bare class `bar`.
    return {
      start: timeOf(attributes.start_at),
      end: timeOf(attributes.end_at),
      color: hexToRgbA(service?.color, 100),
      isFaded: about?.appointment_type !== 'class' && booked.isCancelled(),
      online:
        about?.created_channel === CreatedChannelEnum.SharedMobileApplication ? this.text('Online appointment') : null,
      paidClass: `${IconsEnum.dollar} ${isPaid ? 'is-paid' : 'is-unpaid'}`,
      paid: this.text(isPaid ? 'Paid' : 'Unpaid'),
      note: [attributes.note, about?.private_note].filter(Boolean).join('\n\n'),
      bar: `bar ${bars[status?.id ?? ''] ?? ''}`,
      status: status ? this.text(status.getTranslationKey()) : null,
      group: names.length > 1 ? names : null,
      client: names.length === 1 ? names[0] : '',
      service: service?.name,
      price: this.services.getPriceWithType(booked, relationships.currency.data),
    };
  });

  /**
   * The conditions that fail leave `false`, which the filter drops. A row of the list without a
   * usable colour gets "is-in-list is-plain".
   */
  protected readonly look = computed(() => {
    const { color, isFaded } = this.content();
    return [this.isInList() && 'is-in-list', isFaded && 'is-faded', !color && 'is-plain'].filter(Boolean).join(' ');
  });

  protected readonly number = computed(
    () => `${this.text('calendar_appointment')} № ${this.appointmentService().attributes.appointment_id}`,
  );

  /** What the list says below the number. */
  protected readonly details = computed(() => {
    // Lines without text are dropped at the end. So a booking for two clients has no client line,
    // as `client` is empty then, and a booking without a service has no service line, whatever its
    // key became.
    const booked = this.appointmentService();
    const { employees, resources, appointment } = booked.relationships;
    const { client, service, price } = this.content();
    const type = booked.getRelationService()?.attributes.service_type;
    const staff = employees.data.map((employee) => employee.names()).join(' , ');
    const rooms = resources.data.map(({ attributes }) => attributes.name).join(' , ');
    return [
      this.line('client', client, ' '),
      // A package is a "plan" in the catalogues.
      this.line(`calendar_service_${type === ServiceTypeEnum.package ? ServiceTypeEnum.plan : type}`, service),
      this.line('calendar_staff', staff),
      this.line('calendar_resource', rooms),
      this.line('price', price),
      this.line('Appointment note', appointment.data?.attributes.private_note),
      this.line('Service note', booked.attributes.note),
    ].filter(({ text }) => text);
  });

  /**
   * The label is built even when `text` is missing; the caller has to filter such lines out.
   */
  private line(key: string, text: string | null | undefined, mark = ': ') {
    return { key, label: this.text(key) + mark, text };
  }

  private text(key: string): string {
    return this.translator.translate(key);
  }
}

/** Nothing while the clients differ. */
function sharedStatus({ relationships }: AppointmentService) {
  // Without clients `first` is undefined and `every` on the empty rest is true, so the result is
  // undefined, which callers must treat like null. Two clients with the same status id share it;
  // one that differs gives null.
  const [first, ...others] = relationships.clients.data.map((client) => client.relationships.status.data);
  return others.every((status) => status?.id === first?.id) ? first : null;
}
