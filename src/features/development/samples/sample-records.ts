import { inject, Injectable, type Provider } from '@angular/core';
import { of, type Observable } from 'rxjs';
import { CurrentSession } from '../../../core/session/current-session';
import { BaseCollection } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import { BusinessService } from '../../../records/business/business';
import { CountriesService, type Country } from '../../../records/country';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { LocationsService, type Location } from '../../../records/business/location';

/**
 * The order matters: the first row becomes the phone country of the sample business.
 */
const countries = [
  ['Bulgaria', 'BG', '359'],
  ['Germany', 'DE', '49'],
  ['United Kingdom', 'GB', '44'],
  ['United States', 'US', '1'],
];

/**
 * The ISO code serves as the record's id as well.
 */
@Injectable()
class SampleCountries extends CountriesService {
  override all(): Observable<BaseCollection<Country>> {
    return listOf(countries.map(([name, iso, phone_code]) => fill(this.new(), iso!, { name, iso, phone_code })));
  }
}

@Injectable()
class SampleEmployees extends EmployeesService {
  /**
   * The second employee has no last name, which covers names of one part. First names double as
   * ids, so they must differ.
   */
  override all(): Observable<BaseCollection<Employee>> {
    const names = [
      ['Ana', 'Todorova'],
      ['Daniel', null],
    ];
    return listOf(names.map(([first_name, last_name]) => fill(this.new(), first_name!, { first_name, last_name })));
  }
}

@Injectable()
class SampleLocations extends LocationsService {
  override all(): Observable<BaseCollection<Location>> {
    return listOf(['Lake Street', 'Harbour & Pier'].map((name) => fill(this.new(), name, { name })));
  }
}

/** Records for the sample pages, which work without signing in. */
export const sampleRecords: Provider[] = [
  { provide: CountriesService, useClass: SampleCountries },
  { provide: EmployeesService, useClass: SampleEmployees },
  { provide: LocationsService, useClass: SampleLocations },
  {
    provide: CurrentSession,
    // The country is set before the factory returns, because listOf emits synchronously. The
    // session offers business alone, as a function, since callers read it by calling it.
    useFactory: () => {
      const business = fill(inject(BusinessService).new(), '1', { name: 'Lake Salon' });
      inject(CountriesService)
        .all()
        .subscribe(({ data }) => (business.relationships.phoneCountry.data = data[0]));
      return { business: () => business };
    },
  },
];

/**
 * Changes the given record and returns it. Attributes are merged, so those not named keep their
 * defaults.
 */
function fill<Model extends BaseResource>(record: Model, id: string, attributes: object): Model {
  Object.assign(record, { id, isNew: false, loaded: true });
  Object.assign(record.attributes, attributes);
  return record;
}

function listOf<Model extends BaseResource>(data: Model[]): Observable<BaseCollection<Model>> {
  return of(Object.assign(new BaseCollection<Model>(), { data, loaded: true, built: true }));
}
