/*
 * Checks the path from a record's download method to the file that a browser saves, with the
 * server and the click on the link replaced. A download that reaches the server is started without
 * awaiting it, answered through `server` and awaited only then: the promise waits for the very
 * answer that the test has to give. The faked click fills `saved`, which the tests compare at the
 * end.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '../../session/session.service';
import { MediaService } from '../../records/media';
import { startServices, startSession } from '../../testing/records';
import { WalletTransactionsService } from '../../records/business/wallet-transaction';

describe('Downloads', () => {
  let server: ReturnType<typeof startServices>;
  const saved: string[] = [];
  beforeEach(() => {
    server = startServices();
    startSession();
    saved.length = 0;
    // Plain assignments, so `restoreAllMocks` leaves them in place.
    URL.createObjectURL = () => 'blob:content';
    URL.revokeObjectURL = () => undefined;
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      saved.push(`${this.download} ${this.href}`);
    });
  });
  afterEach(() => vi.restoreAllMocks());

  it('take the name that the server gives, but none of its folders', async () => {
    const media = TestBed.inject(MediaService).new();
    Object.assign(media, { id: '7' });
    // Split at its slashes, `../../report.csv` gives `..`, `..` and `report.csv`; the last part is
    // the name.
    Object.assign(media.attributes, { file_name: '../../report.csv', mime_type: 'text/csv' });
    const downloaded = TestBed.inject(MediaService).download(media);
    const request = server.next('GET v1/media/download/7');
    expect([request.request.headers.get('Accept'), request.request.responseType]).toEqual(['text/csv', 'blob']);
    request.flush(new Blob(['a,b']));
    await downloaded;
    expect(saved).toEqual(['report.csv blob:content']);
  });

  it('of invoices need their own permission', async () => {
    const transactions = TestBed.inject(WalletTransactionsService);
    const transaction = Object.assign(transactions.new(), { id: '7' });
    const session = TestBed.inject(SessionService);
    // Denies this one permission and grants the others, so the empty request list shows that the
    // download stops before the server is asked.
    session.hasPermission = (name) => String(name) !== 'v1.wallet-transactions.download-invoice';
    await transactions.downloadInvoice(transaction);
    expect(server.requests()).toEqual([]);

    session.hasPermission = () => true;
    const downloaded = transactions.downloadInvoice(transaction);
    server.next('GET v1/wallet-transactions/download/7').flush(new Blob(['%PDF']));
    await downloaded;
    expect(saved).toEqual(['invoice.pdf blob:content']);
  });
});
