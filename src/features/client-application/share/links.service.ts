import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

/** What leads clients to a location online. All but the code are addresses. */
export interface BookingLinks {
  qr: { link: string; image: string; pdf: string };
  clients: { code: string; location_link: string; business_link: string };
}

@Injectable({ providedIn: 'root' })
export class BookingLinksService {
  private readonly http = inject(HttpClient);

  async load(locationId: string): Promise<BookingLinks> {
    const address = `v1/locations/${encodeURIComponent(locationId)}/links`;
    return (await firstValueFrom(this.http.get<{ data: BookingLinks }>(address))).data;
  }
}
