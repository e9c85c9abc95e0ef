/*
 * Shows one client's sales page by page through a `PhoneList`, four to a page, each page asked for
 * with the current `clientId`. The list loads again after a sale's form ends well and after a
 * change of clients of the kind `unknown`. A form that is dismissed leaves the list as it is.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { Logger } from '../../../../core/log/logger';
import { followChanges } from '../../../../json-api/record-changes';
import type { ListQuery } from '../../../../json-api/request';
import { ClientsService } from '../../../../records/clients/client';
import { SalesService, type Sale } from '../../../../records/sales/sale';
import { PhoneList } from '../../../../kit/lists/phone-list';
import { injectClientReport } from './client-report';

/** The latest sales to a client. The report has the rest. */
@Component({
  selector: 'vn-client-sales',
  standalone: false,
  templateUrl: './client-sales.component.html',
  styleUrl: './client-visits.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientSalesComponent {
  readonly clientId = input.required<string>();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  protected readonly navigationToSalesReport = injectClientReport('sales', () => this.clientId());
  /**
   * `service` is set two fields later, so the arrow may use it when a page is asked for but not
   * while the fields are set up.
   */
  protected readonly sales = new PhoneList<Sale>((page) => this.service.all(this.getSalesQuery(page)));
  private readonly logger = new Logger('Client/ViewComponent');
  private readonly service = inject(SalesService);

  constructor() {
    // A merge moves sales; what else is changed of a client leaves them alone.
    followChanges([inject(ClientsService)], ({ kind }) => {
      if (kind === 'unknown') this.loadSalesFromServer();
    });
  }

  loadSalesFromServer(): void {
    this.sales.load();
  }

  /**
   * A rejected promise counts as a dismissed form: it is logged for debugging and goes no further,
   * so no unhandled rejection is left.
   */
  protected openSale(id: string): void {
    this.service.openSaleForm(id).then(
      () => this.loadSalesFromServer(),
      (reason: unknown) => this.logger.debug('dismissed', reason),
    );
  }

  /**
   * '0.00' becomes 0 and has no total, while '12.50' and a refund of -5 have one. Compared as
   * text, '0.00' would differ from 0.
   */
  protected hasTotal({ attributes }: Sale): boolean {
    // The server may send amounts as text.
    return Number(attributes.total_amount) !== 0;
  }

  private getSalesQuery(number: number): ListQuery {
    return {
      include: ['client', 'currency'],
      fields: {
        sales: ['local_id', 'created_at', 'total_amount', 'balance', 'client', 'currency'],
        clients: ['first_name', 'last_name'],
        currencies: ['code'],
      },
      remotefilter: { client_id: this.clientId() },
      page: { number, size: 4 },
    };
  }
}
