/*
 * Lets a form choose price options of services, narrowed to the location held by another control
 * of the same form. The wrapper supplies the name of that control and the form, and `load` looks
 * the location up before it builds its own filter instead of using `filtersFor`.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ServicesService } from '../../records/services/service';
import { ServicePricesService, type ServicePrice } from '../../records/services/service-price';
import { parentForm } from '../../kit/inputs/base-form-control';
import { searchListImports, SearchListWrapper } from './search-list-wrapper';

/** The price options of services, at the location that the awaited control holds. */
@Component({
  selector: 'vn-form-search-service-price-list',
  imports: searchListImports,
  templateUrl: './search-list-wrapper.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FormSearchServicePriceListComponent extends SearchListWrapper<ServicePrice> {
  readonly label = input('Select price option');
  readonly serviceOptions = input<{ data: readonly ServicePrice[] }>({ data: [] });
  /** Whose form "+ Add new" opens. */
  readonly serviceId = input<string | null>(null);

  protected readonly placeholder = 'Search service';
  /**
   * The line under a price is the name of its service, or an empty string when the relationship
   * carries no data.
   */
  protected override readonly customSubLabel = (price: ServicePrice) =>
    price.relationships.service.data?.attributes.name ?? '';
  private readonly prices = inject(ServicePricesService);
  private readonly services = inject(ServicesService);

  protected readonly load = (keyword: string) => {
    // Read again on every call, so a search after a change of location uses the new one.
    const location = this.getLocationId();
    // With location '7' and the keyword 'cut' the filter is base 1, location_id '7' and keywords
    // 'cut'. With neither, only base 1 is sent.
    return this.prices.all({
      remotefilter: {
        base: 1,
        ...(location ? { location_id: location } : {}),
        ...(keyword ? { keywords: keyword } : {}),
      },
      include: ['children', 'children.location', 'children.employee', 'service', 'service.employees'],
    });
  };

  protected readonly add = () => this.services.openForm(this.serviceId());

  protected override getSelected() {
    return this.serviceOptions();
  }

  /**
   * Looks among the direct children of the root form. The name is wrapped in an array so that
   * Angular does not split it at dots. No name, no such control or a null value all give
   * undefined, and then the filter is left out.
   */
  private getLocationId(): string | undefined {
    const name = this.awaitFormControlName();
    return name ? (this.form.root.get([name])?.value as { id: string } | null)?.id : undefined;
  }
}
