import { inject, Injectable } from '@angular/core';
import { catchError, concatMap, map, of, takeLast, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { IpInfoService, type IpInfo } from '../../../core/platform/ip-info.service';
import { CountriesService, type Country } from '../../../records/country';

export interface VisitorPlace {
  countries: readonly Country[];
  /** Where the visitor seems to be; null when nobody knows. */
  ipInfo: Partial<IpInfo> | null;
}

/** All countries with their currency and language, and a guess which of them is the visitor's. */
@Injectable({ providedIn: 'root' })
export class VisitorPlaceService {
  private readonly logger = new Logger('VisitorPlaceService');
  private readonly ipInfo = inject(IpInfoService);
  private readonly countries = inject(CountriesService);

  get(): Observable<VisitorPlace> {
    const guess = this.ipInfo.get().pipe(
      catchError((err: unknown) => {
        this.logger.error('err', err);
        return of(null);
      }),
    );
    return guess.pipe(
      concatMap((ipInfo) =>
        this.countries.all({ page: { number: 1, size: 999 }, sort: ['name'], include: ['currency', 'language'] }).pipe(
          takeLast(1),
          map(({ data }) => ({ countries: data, ipInfo })),
        ),
      ),
    );
  }
}
