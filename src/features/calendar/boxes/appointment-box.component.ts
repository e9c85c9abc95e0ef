import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AppointmentStatusEnum } from '../../../core/enums/appointment-status.enum';
import { IconsEnum } from '../../../core/enums/icons.enum';
import { Translator } from '../../../core/i18n/translator';
import { AppointmentServicesService, type AppointmentService } from '../../../resources/appointment-service';
import { hexToRgbA } from './hex-to-rgba';

const cancelled = [AppointmentStatusEnum.Cancelled, AppointmentStatusEnum.ClientCancelled].map(String);

/** How the bar at the side shows a status; a plain bar stands for all others. */
const bars: Record<string, string> = {
  [AppointmentStatusEnum.New]: 'dashed',
  [AppointmentStatusEnum.InProgress]: 'wide',
  [AppointmentStatusEnum.Served]: 'wide',
  [AppointmentStatusEnum.NoShow]: 'hollow',
};

interface Line {
  kind: 'line name' | 'line';
  label?: string;
  text: string;
}

/**
 * One booked service, in the grid or as a row of the list. A week has hundreds of these boxes: it works its texts out at
 * once instead of placing pipes, icons and tooltips of its own. `BoxTooltipsComponent` shows what `data-tip` says.
 */
@Component({
  selector: 'vn-appointment',
  templateUrl: './appointment-box.component.html',
  styleUrls: ['./box.css', './appointment-box.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class.is-in-list]': 'isInList()',
    '[class.is-faded]': 'content().isFaded',
    '[class.is-plain]': '!content().color',
    '[style.--color]': 'content().color',
    '[style.--ground]': 'content().ground',
    '[style.--hover]': 'content().hover',
  },
})
export class AppointmentBoxComponent {
  readonly appointmentService = input.required<AppointmentService>();
  readonly isInList = input(false);

  private readonly translator = inject(Translator);
  private readonly services = inject(AppointmentServicesService);
  protected readonly icons = IconsEnum;
  protected readonly paidClass = `${IconsEnum.dollar} is-paid`;
  protected readonly unpaidClass = `${IconsEnum.dollar} is-unpaid`;

  /** Every client has cancelled. */
  protected readonly isCancelled = computed(() => {
    const clients = this.appointmentService().relationships.clients.data;
    return clients.length > 0 && clients.every(({ relationships }) => cancelled.includes(idOf(relationships.status)));
  });

  protected readonly content = computed(() => {
    const { attributes, relationships } = this.appointmentService();
    const { clients, appointment } = relationships;
    const about = appointment.data?.attributes;
    const color = this.appointmentService().getRelationService()?.attributes.color;
    const names = clients.data.map((client) => client.relationships.client.data?.names() ?? '');
    return {
      start: attributes.start_at.slice(11, 16),
      end: attributes.end_at.slice(11, 16),
      color: hexToRgbA(color, 100),
      ground: hexToRgbA(color, 40),
      hover: hexToRgbA(color, 60),
      isFaded: this.isCancelled() && about?.appointment_type !== 'class',
      online: about?.created_channel === 'shared_mobile_application' ? this.text('Online appointment') : null,
      isPaid: this.appointmentService().isPaid(),
      paid: this.text(this.appointmentService().isPaid() ? 'Paid' : 'Unpaid'),
      note: [attributes.note, about?.private_note].filter(Boolean).join('\n\n'),
      ...this.describeStatus(),
      group: names.length > 1 ? names : null,
      lines: this.isInList() ? this.listLines(names) : this.gridLines(names),
    };
  });

  /** The status that all clients share. */
  private describeStatus(): { bar: string; status: string } {
    const [first, ...others] = this.appointmentService().relationships.clients.data.map(
      (client) => client.relationships,
    );
    const status = first?.status.data;
    if (!status || others.some((other) => idOf(other.status) !== status.id)) return { bar: 'bar', status: '' };
    return { bar: `bar ${bars[status.id] ?? ''}`, status: this.text(status.getTranslationKey()) };
  }

  private gridLines(names: string[]): Line[] {
    const service = this.appointmentService().getRelationService();
    return [
      ...(names.length === 1 ? [{ kind: 'line name' as const, text: names[0]! }] : []),
      ...(service ? [{ kind: 'line' as const, text: service.attributes.name }] : []),
      { kind: 'line', text: this.price() },
    ];
  }

  private listLines(names: string[]): Line[] {
    const { attributes, relationships } = this.appointmentService();
    const service = this.appointmentService().getRelationService();
    const employees = relationships.employees.data.map((employee) => employee.names());
    const resources = relationships.resources.data.map((resource) => resource.attributes.name);
    const line = (key: string, text: string | null | undefined, mark = ': '): Line[] =>
      text ? [{ kind: 'line', label: this.text(key) + mark, text }] : [];
    return [
      { kind: 'line name', text: `${this.text('calendar_appointment')} № ${attributes.appointment_id}` },
      ...line('client', names.length === 1 ? names[0] : null, ' '),
      ...line(serviceTypeKey(service?.attributes.service_type), service?.attributes.name),
      ...line('calendar_staff', employees.join(' , ')),
      ...line('calendar_resource', resources.join(' , ')),
      ...line('price', this.price()),
      ...line('Appointment note', relationships.appointment.data?.attributes.private_note),
      ...line('Service note', attributes.note),
    ];
  }

  private price(): string {
    const booked = this.appointmentService();
    return this.services.getPriceWithType(booked, booked.relationships.currency.data);
  }

  private text(key: string): string {
    return this.translator.translate(key);
  }
}

/** A package is a "plan" in the catalogues. */
function serviceTypeKey(type: string | undefined): string {
  return `calendar_service_${type === 'package' ? 'plan' : type}`;
}

function idOf({ data }: { data: { id: string } | null | undefined }): string {
  return String(data?.id);
}
