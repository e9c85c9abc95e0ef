/*
 * Presents one review with its reply, and starts what can be done with it: opening the client or
 * the appointment, and writing, changing or deleting the reply. The review comes in as a signal
 * input, and client and author are derived from it. Every action ends in a promise of a service or
 * menu, which goes through one log method, so the template can call them without waiting.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { isMobile } from '../../../core/platform/is-mobile';
import { Translator } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ChoiceMenu } from '../../../kit/menus/choice-menu';
import { AppointmentsService } from '../../../records/appointments/appointment';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import { ClientsService } from '../../../records/clients/client';
import { ReviewsService, type Review } from '../../../records/clients/review';
import { ColorEnum, LayoutEnum } from '../../../styles/style.enums';

/** What a client wrote about a visit, with the answer of the business and the way to give one. */
@Component({
  selector: 'vn-client-review-box',
  standalone: false,
  templateUrl: './client-review-box.component.html',
  styleUrl: './client-review-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Its buttons are called like those of all others.
  host: {
    '[attr.role]': "client() ? 'group' : null",
    '[attr.aria-label]': 'client()?.names()',
    '[class.phone]': 'isMobile',
  },
})
export class ClientReviewBoxComponent {
  readonly review = input.required<Review>();
  /** Off where the answer is being written. */
  readonly isReplyVisible = input(true);

  protected readonly isMobile = isMobile();
  protected readonly layout = this.isMobile ? LayoutEnum.mobile : LayoutEnum.desktop;
  protected readonly dateFormats = DateFormats;
  protected readonly iconsEnum = IconsEnum;
  /**
   * The review may have no sender, or the sender no client. The result is then empty, and the host
   * drops both its role and its label.
   */
  protected readonly client = computed(() => this.review().relationships.from.data?.relationships.client.data);
  /**
   * At most one of the two is set. With reply_from 'employee' the location is null even if the
   * review has one, and with neither value both are null.
   */
  protected readonly author = computed(() => {
    const { attributes, relationships } = this.review();
    return {
      employee: attributes.reply_from === 'employee' ? relationships.replyEmployee.data : null,
      location: attributes.reply_from === 'location' ? relationships.location.data : null,
    };
  });

  private readonly logger = new Logger('ClientReviewBoxComponent');
  private readonly reviews = inject(ReviewsService);
  private readonly clients = inject(ClientsService);
  private readonly appointments = inject(AppointmentsService);
  private readonly menu = inject(ChoiceMenu);
  private readonly translator = inject(Translator);

  protected openClientView(id: string): void {
    this.log(this.clients.openClientsView(id));
  }

  protected openAppointment({ attributes }: AppointmentService): void {
    // The id is an attribute of the booked service, and is turned into a string before it is
    // passed on.
    this.log(this.appointments.openAppointmentView(String(attributes.appointment_id)));
  }

  protected openReplyForm(): void {
    this.log(this.reviews.openReplyForm(this.review()));
  }

  protected openOptionMenu(click: MouseEvent): void {
    // The titles of the choices are translated here. The review is read when a choice is made, not
    // when the menu opens, so the action works on the one shown then.
    const edit = { title: this.translator.translate('Edit'), action: () => this.openReplyForm() };
    const remove = {
      title: this.translator.translate('Delete'),
      color: ColorEnum.danger,
      // The promise is logged by itself, because the menu's own promise is a separate one.
      action: () => this.log(this.reviews.removeReviewReply(this.review())),
    };
    this.log(this.menu.open([edit, remove], 'Choose option', click));
  }

  /** "Short hair - Haircut", or the service alone where its price has no name. */
  protected nameOf(booked: AppointmentService): string {
    // An empty name counts as none, like a missing price, and leaves the service alone without a
    // dash.
    const price = booked.relationships.servicePrice.data?.attributes.name;
    // Without a service the name falls back to an empty string, so the text never contains
    // "undefined".
    const service = booked.getRelationService()?.attributes.name ?? '';
    return price ? `${price} - ${service}` : service;
  }

  /** Whoever dismisses a dialog, or may not open it, knows why. */
  private log(outcome: Promise<unknown>): void {
    // Nobody awaits the outcome, so without this catch a dismissed dialog would end as an
    // unhandled rejection.
    outcome.catch((reason: unknown) => this.logger.debug('dismissed', reason));
  }
}
