/*
 * Runs the picker inside a small form, with a fake platform in place of the real maps and with
 * fake timers in place of the pauses. The fake records searches, marker positions and the map's
 * centre, and the tests compare these with the values of the two form controls. `open` builds the
 * screen and waits until the platform's answer has been taken in; after that a test changes the
 * address, presses a suggestion or drags the map.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { Country } from '../../records/country';
import { FormGoogleMapPickerComponent } from './form-google-map-picker.component';
import { MapsService, type MapPosition, type PlacePrediction } from './maps.service';

@Component({
  imports: [FormGoogleMapPickerComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-google-map-picker
      formControlName="location"
      formControlAddressName="address"
      [city]="city()"
      [country]="country"
    />
  </form>`,
})
class ScreenComponent {
  readonly city = signal<string | null>('Brno');
  readonly country = { attributes: { iso: 'CZ' } } as Country;
  readonly form = new FormGroup({ location: new FormControl<unknown>(null), address: new FormControl('') });
}

/**
 * Four terms are more than three, so the first two are joined and the address becomes "Main Street
 * 5".
 */
const street = ['Main Street', '5', 'Brno', 'Czechia'].map((value) => ({ value }));
const prediction: PlacePrediction = { description: 'Main Street 5, Brno', place_id: 'p5', terms: street };

/** The platform's calls, with what was asked and shown. */
class FakeMaps {
  readonly searched: object[] = [];
  readonly markers: MapPosition[] = [];
  center: MapPosition = { lat: 0, lng: 0 };
  /**
   * Does nothing until the component registers its listener, which then takes this place, so that
   * a test can call it like a real drag.
   */
  drag = () => undefined as void;

  create() {
    // eslint-disable-next-line @typescript-eslint/no-this-alias
    const fake = this;
    // The platform hands out coordinates as methods, not as plain numbers, so the fake wraps them
    // likewise.
    const coordinates = ({ lat, lng }: MapPosition) => ({ lat: () => lat, lng: () => lng });
    return {
      Map: class {
        setCenter = (position: MapPosition) => (fake.center = position);
        setZoom = () => undefined;
        getCenter = () => coordinates(fake.center);
        addListener = (_event: string, listener: () => void) => (fake.drag = listener);
      },
      Marker: class {
        /**
         * Only `setPosition` is recorded, not the position given to the constructor. That is
         * enough, because the component calls it for a newly created marker as well.
         */
        setPosition = (position: MapPosition) => fake.markers.push(position);
      },
      Geocoder: class {
        geocode(_request: object, answer: (results: object[], status: string) => void) {
          // Answers within the call, so the form can be checked right after the click, with no
          // further waiting.
          answer([{ geometry: { location: coordinates({ lat: 49.2, lng: 16.6 }) } }], 'OK');
        }
      },
      places: {
        AutocompleteService: class {
          getPlacePredictions(request: object, answer: (list: PlacePrediction[], status: string) => void) {
            fake.searched.push(request);
            answer([prediction], 'OK');
          }
        },
      },
    };
  }
}

describe('the address on a map', () => {
  // Passing null for `maps` plays the case in which the service has no platform to give.
  const open = async (maps: object | null, location: unknown = null) => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [{ provide: MapsService, useValue: { load: () => Promise.resolve(maps) } }],
    });
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form, city } = fixture.componentInstance;
    form.controls.location.setValue(location);
    const pause = async () => {
      // 600 ms is more than the component's pause of 500 ms, and the async form lets promises
      // settle along the way.
      await vi.advanceTimersByTimeAsync(600);
      fixture.detectChanges();
    };
    // Two rounds are needed: one renders the picker, which asks for the platform, and the next
    // lets the answer arrive and draws the map with it.
    await pause();
    await pause();
    return { form, city, pause, element: fixture.nativeElement as HTMLElement };
  };

  // Puts the real clock back, so that no later test runs on a stopped one.
  afterEach(() => vi.useRealTimers());

  it('searches in the city and country, and takes over street, number and point of the choice', async () => {
    const fake = new FakeMaps();
    const { form, pause, element } = await open(fake.create());
    form.controls.address.setValue('Main');
    await pause();
    // Looks at the last search only, as the component may have searched the initial empty address
    // before.
    expect(fake.searched.at(-1)).toEqual({
      input: 'Brno, Main',
      types: ['address'],
      componentRestrictions: { country: 'CZ' },
    });
    // Typing and getting suggestions must neither place a marker nor touch the point; only a
    // choice does.
    expect([fake.markers, form.value.location]).toEqual([[], null]);

    element.querySelector('input')!.dispatchEvent(new FocusEvent('focusin', { bubbles: true }));
    await pause();
    element.querySelector<HTMLElement>('.prediction')!.click();
    expect(form.value).toEqual({ location: { lat: 49.2, long: 16.6 }, address: 'Main Street 5' });
    expect(fake.markers.at(-1)).toEqual({ lat: 49.2, lng: 16.6 });
  });

  it('follows the map with the point and leaves the address alone', async () => {
    const fake = new FakeMaps();
    // The point is given as strings on purpose: the map must receive numbers.
    const { form } = await open(fake.create(), { lat: '42.1', long: '24.7' });
    expect(fake.center).toEqual({ lat: 42.1, lng: 24.7 });

    // A drag is played in two steps: the centre moves first, then the listener reads it.
    fake.center = { lat: 42.2, lng: 24.8 };
    fake.drag();
    expect(form.value).toEqual({ location: { lat: 42.2, long: 24.8 }, address: '' });
  });

  it('is a plain text field without the maps, and keeps the stored point', async () => {
    const { form, pause, element } = await open(null, { lat: 1, long: 2 });
    form.controls.address.setValue('Main');
    await pause();
    // No map element is rendered, and the point that was there before is unchanged.
    expect([form.value.location, element.querySelector('.map')]).toEqual([{ lat: 1, long: 2 }, null]);
  });
});
