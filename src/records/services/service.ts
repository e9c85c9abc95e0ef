/*
 * Holds a service with its staff, variants and other related records, and the service class that
 * lists services, finds similar ones and opens their dialogs. Opening the form takes one of two
 * paths: with an id or a type it goes straight to the form, otherwise to a dialog that asks for
 * the type. Restoring and deleting are left to the shared questions and pictures to the media
 * service. The type enum is shared by the tag colours, the list filter and the form's arguments.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ExtraTimeTypeEnum } from './extra-time-type.enum';
import { ColorEnum } from '../../styles/style.enums';
import { SelectFilter } from '../../kit/filters/choice.filters';
import type { FilterService } from '../../kit/filters/filter.service';
import { KeywordsFilter } from '../../kit/filters/keywords.filter';
import { LocationFilter, ServiceCategoryFilter } from '../../kit/filters/record.filters';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import { CurrentBusinessFilter, onlyDeletedFilter, threeWayFilter } from '../../kit/filters/list-filters';
import type { Location } from '../business/location';
import { type Media, MediaService } from '../media';
import type { Resource } from './resource';
import type { ServiceCategory } from './service-category';
import type { ServiceEmployee } from './service-employee';
import type { ServicePrice } from './service-price';
import type { Tax } from '../sales/tax';

/**
 * The values are the texts held in service_type and used by the filter, so changing one changes
 * what is compared and sent.
 */
export enum ServiceTypeEnum {
  single = 'single',
  class = 'class',
  package = 'package',
  plan = 'plan',
}

/**
 * Partial makes a lookup possibly undefined, so the compiler insists on a fallback for types
 * without a colour, such as plan.
 */
const tagColors: Partial<Record<string, ColorEnum>> = {
  [ServiceTypeEnum.single]: ColorEnum.success,
  [ServiceTypeEnum.class]: ColorEnum.info,
  [ServiceTypeEnum.package]: ColorEnum.warning,
};

export class Service extends BaseResource {
  /**
   * Several fields allow an empty text or null besides their real values, so check for both before
   * using them.
   */
  override attributes = {
    name: '',
    description: '' as string | null,
    extra_time_type: '' as ExtraTimeTypeEnum | '' | null,
    /** Minutes. */
    extra_time_duration: 0 as number | null,
    order_index: 0,
    business_id: '',
    category_id: '',
    online_booking: true,
    schedule_type: '',
    service_type: '' as ServiceTypeEnum | '',
    /** "single", or how several employees make one price: "multiple_sum_prices", "…_min_price", "…_max_price", "…_avg_price". */
    employees_at_once: '',
    active: true,
    /** Hex digits without "#". */
    color: '',
    deleted_at: '' as string | null,
    reviews_avg_rating: 0,
    reviews_count: 0,
  };
  /**
   * The related records are imported as types only, so this file and service-category can name
   * each other without an import cycle at run time.
   */
  override relationships = {
    employees: toMany<ServiceEmployee>(),
    categories: toMany<ServiceCategory>(),
    locations: toMany<Location>(),
    /** What it needs, such as a chair. */
    resources: toMany<Resource>(),
    /** Its variants. */
    prices: toMany<ServicePrice>(),
    tax: toOne<Tax>(),
    business: toOne<Business>(),
    media: toMany<Media>(),
  };

  getActiveEmployees(): ServiceEmployee[] {
    // An entry counts when its employee relationship holds a record. The result is a new array in
    // the same order, but with the same entries, so changing one changes it in the service too.
    return this.relationships.employees.data.filter(({ relationships }) => relationships.employee.data);
  }

  getTagColorType(): ColorEnum {
    // An empty type is looked up like any other, finds nothing and gets the secondary colour, as
    // plan does.
    return tagColors[this.attributes.service_type] ?? ColorEnum.secondary;
  }
}

/** Its dialogs serve both layouts. */
const phoneServices = () => import('../../features/services/mobile/services.module');

@Injectable({ providedIn: 'root' })
export class ServicesService extends BaseService<Service> {
  private readonly dialogs = inject(DialogOpener);
  private readonly session = injectLaterSession();
  private readonly questions = inject(ConfirmedChange);
  private readonly media = inject(MediaService);

  constructor() {
    super('services', Service);
  }

  openMedia(service: Service): Promise<void> {
    return this.media.open(service);
  }

  restoreService(service: Service): Promise<unknown> {
    // The result is typed as unknown: callers can wait for it but should not rely on its value.
    return this.questions.restore(service, 'service');
  }

  deleteService(service: Service): Promise<void> {
    return this.questions.delete(service, 'service');
  }

  setupFilters(filterService: FilterService): void {
    // Two of the four types can be picked. The entry for all carries null in place of a type.
    filterService.init([
      new KeywordsFilter(),
      new SelectFilter()
        .setLabel('Type')
        .setParameterName('service_type')
        .setOptions([
          { value: null, label: 'All' },
          { value: ServiceTypeEnum.single, label: 'Single service' },
          { value: ServiceTypeEnum.class, label: 'Class service' },
        ]),
      new ServiceCategoryFilter().setQuickFilter(),
      threeWayFilter('Show'),
      threeWayFilter('Online booking', 'online_booking'),
      new LocationFilter(),
      onlyDeletedFilter(),
      new CurrentBusinessFilter(this.session),
    ]);
  }

  protected override newestLike({ attributes }: Service): Observable<{ data: readonly Service[] }> {
    // The name is only a search text, so services that merely resemble this one may come back. The
    // business is read anew on each call.
    const filters = { keywords: attributes.name, business_id: this.session().business()?.id };
    // The dotted path asks for the person behind each entry as well as the entry, which is what
    // getActiveEmployees looks at.
    return this.all({ remotefilter: filters, include: ['categories', 'employees.employee', 'locations'] });
  }

  /** Asks for the kind of a new service first, unless it is given. Resolves after a save or a delete. */
  openForm(
    serviceId: string | null = null,
    serviceType: ServiceTypeEnum | null = null,
    category: ServiceCategory | null = null,
    name: string | null = null,
  ): Promise<void> {
    // Shared by both paths, so the dialog has the same size whether or not the type is asked for
    // first.
    const options = centred('md');
    // Either value is enough: an existing service needs no type, and a given type needs no
    // question. An empty text counts as missing, so openForm('', null) asks for the type.
    if (serviceId || serviceType) {
      return this.dialogs.open({
        modules: [phoneServices],
        screen: () => phoneServices().then(({ ServiceFormComponent }) => ServiceFormComponent),
        inputs: { serviceId, category, serviceType, name },
        options,
      });
    }
    // Id and type are both empty on this path, so only the category and the name are passed on.
    // Without them, what the caller had already chosen would be lost at this step.
    return this.dialogs.open({
      modules: [phoneServices],
      screen: () => phoneServices().then(({ ServiceTypeComponent }) => ServiceTypeComponent),
      inputs: { category, name },
      options,
    });
  }
}
