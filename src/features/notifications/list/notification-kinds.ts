/*
 * Maps the class name that the server sends with a notification to its title, icon, colour,
 * description and the action of a click. Descriptions are put together by translate() and
 * escape(), which escape the values of the payload before they become part of the markup. Actions
 * go to a page through openPage(), to a record's service or, for a cancelled appointment, to the
 * calendar. The functions call inject(), so their caller has to supply an injection context, and
 * nothing may be injected after an await.
 */
import { inject } from '@angular/core';
import { Router, type Params } from '@angular/router';
import { Logger } from '../../../core/log/logger';
import { Translator } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { clockTime, dayOf, timeOf } from '../../../core/time/plain-time';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { escapeMarkup } from '../../../kit/dialogs/confirmation/escape-markup';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { AppointmentStatusesService } from '../../../records/appointments/appointment-status';
import { ClientsService } from '../../../records/clients/client';
import { TicketsService } from '../../../records/support/ticket';
import { ColorEnum } from '../../../styles/style.enums';
import { ask } from '../../../json-api/guarding';
import { CalendarLinkService } from '../../calendar/shared/calendar-link.service';

/**
 * The payload differs from kind to kind and is not checked, so each function converts or tests the
 * fields it takes.
 */
type Data = Record<string, unknown>;

/** How one kind of notification reads and where it leads. Its functions run where services can be injected. */
export interface NotificationKind {
  /** A translation key. */
  title: string;
  /** Gives markup, in which the server's values are escaped. */
  describe?: (data: Data) => string;
  icon: IconsEnum;
  /** Green unless given. */
  color?: (data: Data) => ColorEnum;
  /**
   * May give a promise, a plain value or nothing, since the caller wraps the result in a promise.
   */
  open?: (data: Data) => unknown;
}

/**
 * Used for names that the table below lacks. Having no functions, it gets an empty description and
 * the default colour, and a click leads nowhere.
 */
export const unknownKind: NotificationKind = { title: 'Unknown notification', icon: IconsEnum.open };

/** By the server's class name. */
export const notificationKinds: Record<string, NotificationKind> = {
  'App\\Notifications\\Employees\\CreatedAppointmentNotification': {
    title: 'New appointment created',
    describe: () => translate('New appointment created description....'),
    icon: IconsEnum.calendar,
    color: () => ColorEnum.info,
  },
  'App\\Notifications\\Reports\\ExportCompletedNotification': {
    title: 'Data export completed',
    describe: () => translate('Requested export already accessed for downloading.'),
    icon: IconsEnum.download,
    open: () => openPage('/reports/download'),
  },
  'App\\Notifications\\Wallet\\DepositConfirmedNotification': {
    title: 'Deposit confirmed',
    describe: () => translate('Your deposit has been confirmed successfully.'),
    icon: IconsEnum.wallet,
    open: () => openPage('/wallet/deposits/history'),
  },
  'App\\Notifications\\Tickets\\MessageCreatedNotification': {
    title: 'New message on ticket',
    icon: IconsEnum.message,
    open: ({ ticket_id }) => inject(TicketsService).openView(String(ticket_id)),
  },
  'App\\Notifications\\Wallet\\InvoiceIssuedNotification': {
    title: 'Invoice issued',
    // There is no `open` for this kind, so a click only marks it as read.
    describe: () => translate('You invoice was successfully issued.'),
    icon: IconsEnum.bill,
  },
  'App\\Notifications\\UserLocations\\CreatedNotification': {
    title: 'New client registration',
    describe: () =>
      translate('You received a new client registration through your application for Online booking - Clients Varnel'),
    icon: IconsEnum.user,
    open: () => openPage('/pending-approvals/clients', { status: 'waiting' }),
  },
  'App\\Notifications\\Appointments\\StatusChangedNotification': {
    title: 'Appointment status has been changed',
    // Both values stand outside translate() here and would reach the markup as sent: nameStatus()
    // does its own escaping, and the location needs escape().
    describe: ({ status, location_name }) =>
      `${translate('Your appointment has been changed to')} ${nameStatus(status)} - ${escape(location_name)}`,
    icon: IconsEnum.calendar,
  },
  'App\\Notifications\\Appointments\\OnlineAppointmentCreatedNotification': {
    title: 'New appointment',
    describe: () =>
      translate('You received a new appointment through your application for Online booking - Clients Varnel.'),
    icon: IconsEnum.calendar,
    open: () => openPage('/pending-approvals/appointments', { appointment_status_id: 1 }),
  },
  'App\\Notifications\\MarketingCampaign\\CalculatePricesNotification': {
    title: 'The cost of the marketing campaign is calculated!',
    // A missing flag counts like false and picks the text about too little balance. `color` below
    // tests the same flag, so change both together, or text and colour will contradict each other.
    // The campaign's name fills {campaign_name} in the first text but {name} in the second.
    describe: ({ available_balance_in_wallet, name, approximate_price, approximate_quantity }) =>
      available_balance_in_wallet
        ? translate(
            '<strong>{approximate_price}</strong> EUR / <strong>{approximate_quantity}</strong> parts - <strong>{campaign_name}</strong>',
            { approximate_price, approximate_quantity, campaign_name: name },
          )
        : translate(
            'You do not have enough balance in your wallet for <strong>{name}<strong>. The campaign can be partially sent!',
            { name },
          ),
    icon: IconsEnum.marketing,
    color: ({ available_balance_in_wallet }) => (available_balance_in_wallet ? ColorEnum.success : ColorEnum.danger),
    open: () => openPage('/marketing-campaigns'),
  },
  'App\\Notifications\\MarketingCampaign\\ReviewStatusChangedNotification': {
    title: 'Marketing campaign review',
    describe: ({ review_status }) =>
      translate('The review status of your marketing campaign has been changed to: <strong>{review_status}<strong>.', {
        review_status,
      }),
    icon: IconsEnum.marketing,
    open: () => openPage('/marketing-campaigns'),
  },
  'App\\Notifications\\Employees\\CommissionCreatedNotification': {
    title: 'New accrued commission',
    describe: ({ amount, balance, currency }) =>
      translate('Commission amount: {amount} {currency} (balance: {balance} {currency})', {
        amount,
        balance,
        currency,
      }),
    icon: IconsEnum.commissions,
    open: () => openPage('/reports/commissions/list'),
  },
  'App\\Notifications\\Business\\WrongMobilePhoneNumberNotification': {
    title: 'Wrong phone number',
    describe: () =>
      translate(
        'You have entered wrong client phone number. Please enter correct phone number so notifications can be sent.',
      ),
    icon: IconsEnum.phone,
    color: () => ColorEnum.danger,
    open: ({ resource_type, resource_id }) => {
      const clients = inject(ClientsService);
      // The id belongs to whatever type is named beside it, so an employee with id 7 must not open
      // the form of client 7.
      if (resource_type !== 'Client') return undefined;
      // The form gets a new client record on which only the id is set here: a resource_id of 7
      // becomes '7'.
      return clients.openClientsForm(Object.assign(clients.new(), { id: String(resource_id) }));
    },
  },
  'App\\Notifications\\Reviews\\CreatedNotification': {
    title: 'You have a new review',
    describe: ({ client_names, rating }) =>
      translate('{client} left you a {rating} star review.', { client: client_names, rating }),
    icon: IconsEnum.star,
    color: () => ColorEnum.warning,
    open: () => openPage('/reviews'),
  },
  'App\\Notifications\\Appointments\\OnlineAppointmentCancelledNotification': {
    title: 'Canceled appointment',
    describe: ({ client_names, datetime }) =>
      translate('{client} canceled appointment at {date_time}.', {
        client: client_names,
        date_time: showClock(datetime),
      }),
    icon: IconsEnum.CloseCircle,
    color: () => ColorEnum.warning,
    open: openCalendar,
  },
};

function translate(key: string, values: Data = {}): string {
  // Only the values are escaped, not the key, so a <strong> in the text keeps its effect while a
  // name such as 'Cut & <i>' shows as it was typed.
  const escaped = Object.entries(values).map(([name, value]) => [name, escape(value)]);
  return inject(Translator).translate(key, Object.fromEntries(escaped) as Data);
}

function escape(value: unknown): string {
  // A missing value becomes an empty text instead of 'undefined', whereas 0 stays '0', because ??
  // replaces only null and undefined.
  return escapeMarkup(String(value ?? ''));
}

/** In the user's language; a status that is new to this version stays as it was sent. */
function nameStatus(sent: unknown): string {
  // This record is never saved. It carries the sent name just long enough to be asked for its
  // translation key.
  const status = inject(AppointmentStatusesService).new();
  status.attributes.name = String(sent ?? '');
  const key = status.getTranslationKey();
  const name = translate(key);
  // Getting the key back means that no translation was found. The sent text is then shown,
  // escaped: 'On <b>hold</b>' appears with its tags as plain characters.
  return name === key ? escape(sent) : name;
}

/** The digits of the business's clock, whether or not the server marks them. */
function showClock(value: unknown): string {
  const dates = inject(DateTimeService);
  const day = dayOf(value);
  // Without a readable day there is nothing to format, and the sentence is left with a gap where
  // the time would stand.
  if (!day) return '';
  // The digits are taken as UTC and formatted without a shift to another zone, so 11:00 stays
  // 11:00 on every device, with or without a Z at the end.
  return dates
    .utcTime(clockTime(day, timeOf(value)))
    .locale(dates.locale())
    .format(DateFormats.date_time);
}

/** Where the appointment was booked, which the notification does not say. */
async function openCalendar({ datetime, id, employees }: Data): Promise<void> {
  // Every service is injected before the first await, because the injection context is gone once
  // the function resumes.
  const links = inject(CalendarLinkService);
  const router = inject(Router);
  // Remembered to notice, after the wait for the appointment, whether the user has moved to
  // another page.
  const page = router.url;
  const include = ['location', 'business'];
  const appointments = inject(AppointmentsService);
  // A failed request gives undefined instead of ending the function, so the calendar still opens,
  // only without going to the appointment's place first.
  const appointment = await ask(() => appointments.get(String(id), { include })).catch(() => undefined);
  // Whoever has gone elsewhere meanwhile stays there.
  if (router.url !== page) return;
  try {
    if (appointment) await links.goToPlaceOf(appointment);
  } catch (err) {
    // Its day is worth a look all the same.
    new Logger('NotificationKinds').error('err', err);
  }
  // Empty texts are passed as null. Missing employees become '' and then null, while a list such
  // as [3, 5] becomes '3,5'.
  await links.open({
    date: dayOf(datetime) || null,
    appointmentId: String(id),
    employees: String(employees ?? '') || null,
  });
}

function openPage(path: string, queryParams: Params = {}): Promise<boolean> {
  // The paths given here start with a slash, so the current page has no influence on the target.
  // The promise goes back to the caller, who handles a failure.
  return inject(Router).navigate([path], { queryParams });
}
