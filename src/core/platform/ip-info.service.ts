import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

export interface IpInfo {
  /** Letter case is of no importance. */
  country: string;
  timezone: string;
  city: string;
}

/** Asks the server where the visitor seems to be. */
@Injectable({ providedIn: 'root' })
export class IpInfoService {
  private readonly http = inject(HttpClient);

  get(): Observable<IpInfo> {
    return this.http.get<{ data: IpInfo }>('locale').pipe(map(({ data }) => data));
  }
}
