/*
 * Checks what NotificationTexts says of sample notifications, in which colour, and where a click
 * leads. Each case builds a record with create() and goes through the public methods, so the table
 * of kinds, the translation and the escaping are tested together. English texts and the formats
 * are loaded anew before each test, as the expected sentences depend on them.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Catalogues } from '../../../core/texts/catalogues';
import variables from '../../../i18n/shell/en/variables.json';
import { ClientsService } from '../../../records/clients/client';
import { NotificationsService } from '../../../records/messages/notification';
import { startServices } from '../../../testing/records';
import { NotificationTexts } from './notification-texts.service';

const priced = 'MarketingCampaign\\CalculatePricesNotification';
const changed = 'Appointments\\StatusChangedNotification';
const wrongNumber = 'Business\\WrongMobilePhoneNumberNotification';

describe('the texts of a notification', () => {
  // Adds the common start of the class names, so the cases give only the rest. `data` may be left
  // out or null, and read_at is filled, so the records start out as read.
  const create = (name: string, data?: object | null) => {
    const notification = TestBed.inject(NotificationsService).new();
    Object.assign(notification.attributes, { notification: `App\\Notifications\\${name}`, data, read_at: 'now' });
    return notification;
  };

  beforeEach(async () => {
    startServices();
    TestBed.inject(Catalogues).add('en', 'shell/variables', variables);
    await TestBed.inject(Catalogues).loadFormats();
  });

  // The name holds an ampersand and a tag to show that both are escaped. The balance flag is left
  // out on purpose of the second case, which covers a missing flag.
  const campaign = { name: 'Cut & <i>colour</i>', approximate_price: '12.50', approximate_quantity: 250 };
  // The first case expects 'pcs' where its key says 'parts', so it passes only with a translated
  // text. The review without data shows that null is treated as an empty payload: client and
  // rating turn into empty texts, which leaves two spaces in a row.
  for (const [name, data, description, color] of [
    [
      priced,
      { ...campaign, available_balance_in_wallet: true },
      '<strong>12.50</strong> EUR / <strong>250</strong> pcs - <strong>Cut &amp; &lt;i&gt;colour&lt;/i&gt;</strong>',
      'success',
    ],
    [
      priced,
      campaign,
      'You do not have enough balance in your wallet for <strong>Cut &amp; &lt;i&gt;colour&lt;/i&gt;<strong>. The campaign can be partially sent!',
      'danger',
    ],
    [
      changed,
      { status: 'In Progress', location_name: 'Lake Street' },
      'Your appointment has been changed to In Progress - Lake Street',
      'success',
    ],
    [
      changed,
      { status: 'On <b>hold</b>', location_name: 'Lake Street' },
      'Your appointment has been changed to On &lt;b&gt;hold&lt;/b&gt; - Lake Street',
      'success',
    ],
    ['Tickets\\MessageCreatedNotification', { ticket_id: 1 }, '', 'success'],
    ['Reviews\\CreatedNotification', null, ' left you a  star review.', 'warning'],
    ['Nobody\\KnowsNotification', {}, '', 'success'],
  ] as const) {
    it(`say of ${name}: "${description.slice(0, 60)}"`, () => {
      const texts = TestBed.inject(NotificationTexts);
      const notification = create(name, data);
      expect([texts.getDescription(notification), texts.getColor(notification)]).toEqual([description, color]);
    });
  }

  // The same moment in three spellings: marked as UTC, unmarked, and with a space instead of the
  // T. All of them have to show 11:00.
  for (const datetime of ['2026-10-17T11:00:00.000Z', '2026-10-17T11:00:00', '2026-10-17 11:00:00']) {
    it(`show the digits of the cancelled visit's time wherever the device is: ${datetime}`, () => {
      const notification = create('Appointments\\OnlineAppointmentCancelledNotification', {
        client_names: 'Ana',
        datetime,
      });
      const text = TestBed.inject(NotificationTexts).getDescription(notification);
      expect(text).toBe('Ana canceled appointment at 17 October 2026, 11:00.');
    });
  }

  it('lead to the client whose number is wrong, and nowhere for anybody else', () => {
    // The form is replaced, so none opens; navigate() is merely watched and would still run.
    const openForm = vi.spyOn(TestBed.inject(ClientsService), 'openClientsForm').mockResolvedValue(null);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
    const texts = TestBed.inject(NotificationTexts);
    texts.click(create(wrongNumber, { resource_type: 'Employee', resource_id: 7 }));
    texts.click(create('Wallet\\InvoiceIssuedNotification'));
    // click() calls the action at once, not in a later task, so the spies can be read without
    // waiting.
    expect([openForm.mock.calls, navigate.mock.calls]).toEqual([[], []]);

    texts.click(create(wrongNumber, { resource_type: 'Client', resource_id: 7 }));
    // The spy has gathered calls since the start of the test, so this also proves that the
    // employee before opened nothing.
    expect(openForm.mock.calls.map(([client]) => client?.id)).toEqual(['7']);
  });
});
