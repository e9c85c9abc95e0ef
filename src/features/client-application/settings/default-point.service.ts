import { inject, Injectable } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import type { Location } from '../../../records/business/location';
import type { MapPoint } from '../../../record-kit/google-map-picker/form-google-map-picker.component';
import { MapsService } from '../../../record-kit/google-map-picker/maps.service';

/** Looks up where a location lies that has no point on the map yet. */
@Injectable({ providedIn: 'root' })
export class DefaultPointService {
  private readonly logger = new Logger('DefaultPointService');
  private readonly maps = inject(MapsService);

  /** By its address, else by its country and city. Nothing without a key for the maps, or for an unknown place. */
  async find({ attributes, relationships }: Location): Promise<MapPoint | null> {
    const { address, city } = attributes;
    const place = address || [relationships.country.data?.attributes.name, city].filter(Boolean).join(', ');
    const maps = place ? await this.maps.load() : null;
    if (!maps) return null;
    return new Promise((resolve) => {
      new maps.Geocoder().geocode({ address: place }, (results, status) => {
        const found = status === 'OK' ? results?.[0]?.geometry.location : undefined;
        if (!found) this.logger.error(`Geocode was not successful for the following reason: ${status}`);
        resolve(found ? { lat: found.lat(), long: found.lng() } : null);
      });
    });
  }
}
