/*
 * Runs the data services against a fake server and checks the requests they send, what they do
 * with the answers and which filters their lists apply. Every test starts with fresh services and
 * a session. Where a method waits for the server, the test keeps its promise, answers the request
 * and only then awaits it. Dialogs that would open are replaced by spies.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { ToastService } from '../core/toast/toast.service';
import type { FilterService } from '../kit/filters/filter.service';
import type { BaseFilter } from '../kit/filters/base-filter';
import { ClientsService } from './clients/client';
import { DiscountsService } from './sales/discount';
import { EmployeesService } from './staff/employee';
import { MarketingCampaignService } from './messages/marketing-campaign';
import { NotificationTemplatesService } from './messages/notification-template';
import { PaymentsService } from './sales/payment';
import { ReviewsService } from './clients/review';
import { SalesService } from './sales/sale';
import { startServices, startSession } from '../testing/records';
import { ToMany } from '../json-api/relationships';
import type { Permission } from './staff/permission';

describe('Data services', () => {
  let server: ReturnType<typeof startServices>;
  // The session supplies business 2: the expected addresses and filters below contain it, though
  // no test passes it in.
  beforeEach(() => {
    server = startServices();
    startSession();
  });

  const toasts = () =>
    TestBed.inject(ToastService)
      .toasts()
      .map(({ message }) => message);
  // Makes a new record look like one that the server already has, without a request. That is why
  // the saves below go out as PATCH to its id.
  const stored = <Model extends { id: string; isNew: boolean; loaded: boolean }>(record: Model, id: string): Model =>
    Object.assign(record, { id, isNew: false, loaded: true });

  // No groups at all. In the expected address below, its JSON has quotes, braces and brackets
  // escaped, while Angular leaves colons and commas as they are.
  const everybody = { logic: 'or' as const, filters: [] };
  it.each<[string, () => Observable<unknown> | Promise<unknown>, string, unknown?]>([
    ['merges clients', () => TestBed.inject(ClientsService).merge('7', []), 'POST v1/clients/7/merge', { clients: [] }],
    [
      'sends a new password',
      () => TestBed.inject(EmployeesService).sendResetPasswordEmail('7'),
      'POST v1/employees/7/send-reset-password',
      {},
    ],
    [
      'asks for the kinds of notifications',
      () => TestBed.inject(NotificationTemplatesService).loadSimpleNotifications(),
      'GET v1/notification-templates/types?business_id=2&simple=1',
    ],
    [
      'estimates an audience',
      () => TestBed.inject(MarketingCampaignService).getAudienceEstimation(everybody, '4'),
      'GET v1/marketing-campaigns/audience-estimation?filters=%7B%22logic%22:%22or%22,%22filters%22:%5B%5D%7D&business_id=2&notification_channel_id=4',
    ],
    [
      'counts the reviews of a location',
      () => TestBed.inject(ReviewsService).loadReviewStatistics('3', ''),
      'GET v1/reviews/statistics?business_id=2&location_id=3',
    ],
  ])('%s', (_, send, expected, body = null) => {
    const answer = send();
    // Requests of Angular's HttpClient go out on subscription, so an observable must be subscribed
    // to before the server can see anything. A promise has no subscribe method and is already
    // running.
    if ('subscribe' in answer) answer.subscribe();
    // Rows without a body expect null, which is what a GET request carries.
    expect(server.next(expected).request.body).toEqual(body);
  });

  it('changes nothing but the mark of a favourite, once the server has it', async () => {
    const client = stored(TestBed.inject(ClientsService).new(), '7');
    Object.assign(client.attributes, { first_name: 'Maria', favorite: true });

    // Not awaited yet: the promise settles only after the server has answered, so awaiting it here
    // would hang the test.
    const failed = client.changeFavourite();
    server.next('PATCH v1/clients/7').flush(null, { status: 500, statusText: 'Server Error' });
    await failed;
    // After the failure the mark is still true and no toast claims a change.
    expect([client.attributes.favorite, toasts()]).toEqual([true, []]);

    const changed = client.changeFavourite();
    const request = server.next('PATCH v1/clients/7');
    // The first name was set above as well, yet it must not be sent: a favourite mark must not
    // save other edits along the way.
    expect(request.request.body).toEqual({
      data: { type: 'clients', id: '7', attributes: { favorite: false }, relationships: {} },
    });
    request.flush({ data: { type: 'clients', id: '7', attributes: { favorite: false } } });
    await changed;
    expect([client.attributes.favorite, toasts()]).toEqual([false, ['The client was removed from favourites.']]);
  });

  it('leaves an employee the old permissions when the full ones cannot be saved', async () => {
    const employees = TestBed.inject(EmployeesService);
    const employee = stored(employees.new(), '7');
    const all = [
      { type: 'permissions', id: '1' },
      { type: 'permissions', id: '2' },
    ];
    // Kept as an object of its own so that the last check can tell by identity whether the old
    // relationship is back, and not just an equal one.
    const before = new ToMany<Permission>();
    employee.relationships.permissions = before;

    const granted = employees.saveFullEmployeePermissions(employee);
    server.next('GET v1/permissions?page[size]=9999999').flush({ data: all });
    // The save follows only once the list of permissions has been processed, which takes some
    // asynchronous steps after the flush. Looking for the request at once could come too early.
    const save = await vi.waitFor(() => server.next('PATCH v1/employees/7'));
    expect(save.request.body).toMatchObject({ data: { relationships: { permissions: { data: all } } } });
    save.flush(null, { status: 500, statusText: 'Server Error' });

    // The caller must learn of the failure, so the promise rejects; the toasts stay empty.
    await expect(granted).rejects.toBeDefined();
    expect(employee.relationships.permissions).toBe(before);
    expect(toasts()).toEqual([]);
  });

  it('knows the owner, whose permissions nobody edits', () => {
    const employee = TestBed.inject(EmployeesService).new();
    // Rewrites the same employee on each call, so the three results differ by user id and email
    // alone. Access is given just for user 8 with an email; user 9, or a missing email, gets
    // false.
    const access = (user_id: string, email: string | null) => {
      Object.assign(employee.attributes, { user_id, email });
      return employee.permissionAccess();
    };
    expect([access('9', 'ana@example.com'), access('8', 'ana@example.com'), access('8', null)]).toEqual([
      false,
      true,
      false,
    ]);
  });

  it.each([
    ['percentage', 10, '10.00%'],
    ['fixed', 5, '5.00 EUR'],
  ] as const)('names a discount of the type %s', (discount_type, amount, label) => {
    const discounts = TestBed.inject(DiscountsService);
    const discount = discounts.new();
    Object.assign(discount.attributes, { discount_type, amount });
    // Both kinds show two decimals: 10 becomes "10.00%", while a fixed 5 gets the currency code
    // behind it, "5.00 EUR".
    expect(discounts.generateDiscountLabel(discount)).toBe(label);
  });

  it('opens the sale that a payment pays, else the payment as an expense', () => {
    const payments = TestBed.inject(PaymentsService);
    const sales = TestBed.inject(SalesService);
    // The mocked results keep both forms from opening; only the calls are recorded.
    const sale = vi.spyOn(sales, 'openSaleForm').mockResolvedValue();
    const expense = vi.spyOn(payments, 'openExpensePaymentForm').mockResolvedValue(undefined);
    const payment = stored(payments.new(), '7');
    // Without a linked model the payment's own id, 7, goes to the expense form. After the sale is
    // linked, the same payment leads to sale 4.
    void payments.openFormForPaymentType(payment);
    payment.relationships.model.data = stored(sales.new(), '4');
    void payments.openFormForPaymentType(payment);
    // Nothing was awaited, so both forms must be asked for synchronously. Comparing the full call
    // lists also proves that neither was called twice.
    expect([expense.mock.calls, sale.mock.calls]).toEqual([[['7']], [['4']]]);
  });

  /** What the filters of a list send once one of them has a value. */
  const sent = (type: 'sales' | 'clients' | 'reviews', name: string, value: unknown) => {
    const services = { sales: SalesService, clients: ClientsService, reviews: ReviewsService };
    let filters: readonly BaseFilter[] = [];
    // Stands in for the filter service: it merely keeps the list that setupFilters hands over, so
    // the filters can be used without a screen.
    const init = (given: readonly BaseFilter[]) => (filters = given);
    TestBed.inject<SalesService | ClientsService | ReviewsService>(services[type]).setupFilters({
      init,
    } as unknown as FilterService);
    // Filters are found by their label, so renaming one makes the lookup yield undefined and the
    // test fail here.
    filters.find(({ label }) => label === name)!.setFormControlValue(value);
    // Gathers the name and value pairs of all filters into one object, including those that were
    // not touched.
    return Object.fromEntries(filters.flatMap((filter) => filter.getQueryTexts()));
  };
  // A switch turned off and a cleared choice add nothing to the query, whereas "0" is a real
  // choice and is sent.
  it.each([
    ['sales', 'Cashier', { id: '7' }, { cashier_id: '7' }],
    ['sales', 'Only deleted', true, { only_trashed: '1' }],
    ['sales', 'Only deleted', false, {}],
    ['clients', 'Blocked', '0', { accept_online_appointments: '0' }],
    ['clients', 'Blocked', null, {}],
    ['clients', 'Groups', { id: '4' }, { groups: '4' }],
    ['reviews', 'Reviews', '5', { rating: '5' }],
  ] as const)('filters %s by "%s" = %j, always within the business', (type, name, value, expected) => {
    // The business must remain in the query whatever the other filter holds, and an unexpected
    // extra parameter fails the comparison.
    expect(sent(type, name, value)).toEqual({ business_id: '2', ...expected });
  });
});
