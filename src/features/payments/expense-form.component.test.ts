/*
 * Opens the expense form in a real dialog against a fake server and follows one change from
 * loading to saving. Each test starts with fresh services and a session. The helpers reach the
 * page as a user would, by label and button text, and the test waits for each request before it
 * answers or inspects it.
 */
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { DialogOpener, sliding } from '../../kit/dialogs/dialog-opener';
import { DialogStack } from '../../kit/dialogs/dialog-stack.service';
import { startServices, startSession } from '../../testing/records';
import { ExpenseFormComponent } from './expense-form.component';
import { PaymentsModule } from './payments.module';

/**
 * A link to one record, in the shape that JSON:API gives relationships.
 */
const to = (type: string, id: string) => ({ data: { type, id } });

describe('the form of an expense', () => {
  let server: ReturnType<typeof startServices>;
  beforeEach(() => {
    TestBed.configureTestingModule({
      imports: [PaymentsModule],
      providers: [{ provide: NgbConfig, useValue: { animation: false } }],
    });
    server = startServices();
    startSession();
  });
  // Dialogs are attached to the document, so one left open would be found by the next test's
  // queries.
  afterEach(() => TestBed.inject(DialogStack).clear());

  // Requests go out asynchronously, so this retries until one begins with the given text, then
  // takes it by its full name.
  const next = async (start: string) => {
    const find = () => server.requests().find((request) => request.startsWith(start));
    await vi.waitFor(() => expect(find()).toBeDefined());
    return server.next(find()!);
  };
  // Looks up the input through the label's control, so the label must be tied to its field. An
  // unknown label throws.
  const field = (label: string) => {
    const labels = [...document.querySelectorAll<HTMLLabelElement>('ngb-modal-window label')];
    return labels.find(({ textContent }) => textContent?.trim().startsWith(label))!.control as HTMLInputElement;
  };
  // Setting a value from code fires no event, and without one the form control would keep its old
  // value.
  const type = (input: HTMLInputElement, value: string) => {
    input.value = value;
    input.dispatchEvent(new Event('input', { bubbles: true }));
  };

  it('shows what was spent above 0 and by the clock on the wall, and saves only what was changed', async () => {
    void TestBed.inject(DialogOpener).openDialog(ExpenseFormComponent, { id: '8' }, sliding);
    // The amount is stored as "-25.00" but expected as "25" in the field. The time lies half an
    // hour before midnight, so a conversion to a zone east of UTC would show 1 November.
    (await next('GET v1/payments/8')).flush({
      data: {
        type: 'payments',
        id: '8',
        attributes: { amount: '-25.00', description: 'Coffee', paid_at: '2026-10-31T23:30:00.000Z', deleted_at: null },
        relationships: {
          employee: { data: null },
          location: to('locations', '3'),
          currency: to('currencies', '1'),
          cashRegister: { data: null },
          paymentCategory: { data: null },
          paymentMethod: to('payment-methods', '4'),
        },
      },
      included: [{ type: 'currencies', id: '1', attributes: { code: 'usd' } }],
    });
    await vi.waitFor(() => expect(field('Amount (USD)').value).toBe('25'));
    expect(field('Paid on').value).toBe('2026-10-31');

    type(field('Amount (USD)'), '30.5');
    [...document.querySelectorAll<HTMLElement>('ngb-modal-window button')]
      .find(({ textContent }) => textContent?.trim() === 'Save')!
      .click();
    const { request } = await next('PATCH v1/payments/8');
    // The typed 30.5 goes out as -30.5. The other attributes and all relationships are absent, as
    // nobody touched them.
    expect(request.body).toEqual({
      data: { type: 'payments', id: '8', attributes: { amount: -30.5 }, relationships: {} },
    });
  });
});
