import { inject, Injectable } from '@angular/core';
import { environment } from '../../core/environment/environment';
import { ScriptLoader } from '../../core/tracking/script-loader';

export interface MapPosition {
  lat: number;
  lng: number;
}

export interface PlacePrediction {
  description: string;
  place_id: string;
  /** The parts of the address in order. */
  terms: { value: string }[];
}

interface Coordinates {
  lat(): number;
  lng(): number;
}

export interface ShownMap {
  setCenter(position: MapPosition): void;
  setZoom(zoom: number): void;
  getCenter(): Coordinates;
  addListener(event: 'drag', listener: () => void): void;
}

/** What the inputs use of the maps platform. */
export interface MapsApi {
  Map: new (element: HTMLElement, options: object) => ShownMap;
  Marker: new (options: object) => { setPosition(position: MapPosition): void };
  Geocoder: new () => {
    geocode(
      request: { placeId: string } | { address: string },
      answer: (results: { geometry: { location: Coordinates } }[] | null, status: string) => void,
    ): unknown;
  };
  places: {
    AutocompleteService: new () => {
      getPlacePredictions(
        request: { input: string; types: string[]; componentRestrictions?: { country: string } },
        answer: (predictions: PlacePrediction[] | null, status: string) => void,
      ): unknown;
    };
  };
}

declare global {
  var google: { maps?: MapsApi } | undefined;
}

/** Fetches the maps platform when the first map is about to show. */
@Injectable({ providedIn: 'root' })
export class MapsService {
  private readonly scripts = inject(ScriptLoader);

  /** Nothing without a key; rejects when the script does not come. */
  async load(): Promise<MapsApi | null> {
    const key = environment.googleMapsApiKey;
    if (!key) return null;
    const parameters = new URLSearchParams({ key, libraries: 'places' });
    await this.scripts.load(`https://maps.googleapis.com/maps/api/js?${parameters}`);
    return globalThis.google?.maps ?? null;
  }
}
