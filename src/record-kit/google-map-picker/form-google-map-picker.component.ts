/*
 * Keeps three things in step: the point this control holds, the text of the address control beside
 * it, and the centre of a map. Once the platform has loaded, `maps` is set and the map can be
 * drawn. Typed text waits for a pause, is searched within city and country, and becomes
 * predictions; choosing one looks up its place and writes both the point and the address. Dragging
 * the map writes the point only. The component's own changes of the point are written without an
 * event, so its subscription to that control does not move the map a second time.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule, type FormControl } from '@angular/forms';
import { debounceTime } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { Country } from '../../records/country';
import { BaseFormControl, parentForm } from '../../kit/inputs/base-form-control';
import { FormInputComponent } from '../../kit/inputs/input/form-input.component';
import { FormLabelComponent } from '../../kit/inputs/label/form-label.component';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { MapsService, type MapPosition, type MapsApi, type PlacePrediction, type ShownMap } from './maps.service';

/** Degrees. */
export interface MapPoint {
  lat: number | string;
  long: number | string;
}

interface Prediction extends Pick<PlacePrediction, 'description' | 'place_id'> {
  /** What the address field gets. */
  value: string;
}

/**
 * Milliseconds of quiet, both before a changed point moves the map and before a changed address is
 * searched.
 */
const pause = 500;
const zoomIn = 17;
/** Until there is a point the map shows the world. */
const wholeWorld = { center: { lat: 25, lng: 10 }, zoom: 1 };
const mapOptions = {
  streetViewControl: false,
  mapTypeControl: false,
  zoomControl: false,
  fullscreenControl: false,
  draggable: true,
};
const markerOptions = { draggable: false, crossOnDrag: true, clickable: false };

/**
 * An address with its point on the map. Without a key for the maps platform, or without a connection to it, the address
 * is a plain text field and the point stays as it was.
 */
@Component({
  selector: 'vn-form-google-map-picker',
  imports: [FormInputComponent, FormLabelComponent, ReactiveFormsModule],
  templateUrl: './form-google-map-picker.component.html',
  styleUrl: './form-google-map-picker.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormGoogleMapPickerComponent extends BaseFormControl<MapPoint> {
  /** The text control beside this one that the address field edits. */
  readonly formControlAddressName = input<string>();
  readonly addressLabel = input<string>();
  readonly label = input<string>();
  /** Both limit the suggestions. */
  readonly country = input<Country | null>();
  readonly city = input<string | null>();

  protected readonly maps = signal<MapsApi | null>(null);
  protected readonly predictions = signal<readonly Prediction[]>([]);
  protected readonly activePredictions = signal(false);

  private readonly logger = new Logger('vn-form-google-map-picker');
  private readonly platform = inject(MapsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly place = viewChild<ElementRef<HTMLElement>>('map');
  private map?: ShownMap;
  private marker?: { setPosition(position: MapPosition): void };
  private searches = 0;

  constructor() {
    super();
    // Drawing needs both the loaded platform and the rendered element, whichever comes last.
    // `untracked` keeps signals that are read while drawing, such as `maps` in `placeMarker`, from
    // becoming reasons to draw again.
    effect(() => {
      const [maps, place] = [this.maps(), this.place()];
      if (maps && place) untracked(() => this.draw(maps, place.nativeElement));
    });
    effect(() => {
      // These two reads only register the inputs with the effect, so that a change of either
      // empties the suggestions.
      this.country();
      this.city();
      this.predictions.set([]);
      // The same text is searched again within the new limits.
      untracked(() => this.address?.updateValueAndValidity());
    });
  }

  override onInit(): void {
    super.onInit();
    this.control.valueChanges
      .pipe(debounceTime(pause), takeUntilDestroyed(this.destroyRef))
      .subscribe((point) => this.setPositions(point));
    // Also hears the `updateValueAndValidity` of the effect above, which emits the unchanged text;
    // that is how a new city or country leads to a new search.
    this.address?.valueChanges
      .pipe(debounceTime(pause), takeUntilDestroyed(this.destroyRef))
      .subscribe((text) => this.search(text ?? ''));
    // An answer of null leaves `maps` as it was, and then `search` returns early and nothing is
    // drawn.
    this.platform.load().then(
      (maps) => this.maps.set(maps),
      (err: unknown) => this.logger.error('err', err),
    );
  }

  protected selectPrediction({ place_id, value }: Prediction): void {
    // `maps` is set here, because predictions only come out of `search`, which does nothing
    // without it.
    new (this.maps()!.Geocoder)().geocode({ placeId: place_id }, (results, status) => {
      const location = results?.[0]?.geometry.location;
      if (status !== 'OK' || !location) return;
      const point = { lat: location.lat(), long: location.lng() };
      // Moves the map directly, since the silent write on the next line does not reach the
      // subscription that would do it.
      this.setPositions(point);
      this.control.setValue(point, { emitEvent: false });
      this.address?.setValue(value);
      // The pressed suggestion goes.
      this.element.querySelector<HTMLElement>('.address input')?.focus();
      this.activePredictions.set(false);
    });
  }

  protected hidePredictions({ currentTarget, relatedTarget }: FocusEvent): void {
    // `relatedTarget` is null when the focus goes to nothing on the page; `contains(null)` is
    // false, so the suggestions are hidden then too.
    const isInside = (currentTarget as Element).contains(relatedTarget as Node | null);
    if (!isInside) this.activePredictions.set(false);
  }

  private get address(): FormControl<string | null> | null {
    const name = this.formControlAddressName();
    // The name is passed as a path of one element, so a dot in it is not taken for a step into a
    // nested group.
    return name && this.form ? (this.form.get([name]) as FormControl<string | null>) : null;
  }

  private search(text: string): void {
    const maps = this.maps();
    if (!maps) return;
    const country = this.country()?.attributes.iso;
    // Each request remembers its number. If search 2 goes out while 1 is still open, the late
    // answer to 1 finds `searches` at 2 and is dropped.
    const search = ++this.searches;
    const request = {
      input: this.addCityAsPrefixToAddress(text),
      types: ['address'],
      ...(country ? { componentRestrictions: { country } } : {}),
    };
    new maps.places.AutocompleteService().getPlacePredictions(request, (predictions, status) => {
      // Only the newest words count, whichever answer comes last.
      if (status !== 'OK' || !predictions || search !== this.searches) return;
      this.predictions.set(
        predictions.map(({ description, place_id, terms }) => ({
          description,
          place_id,
          value: this.generateDescription(terms),
        })),
      );
    });
  }

  /** Of a long address the street with its number. */
  private generateDescription(terms: PlacePrediction['terms']): string {
    // The four terms "Main Street", "5", "Brno", "Czechia" give "Main Street 5". With three terms,
    // "Main Street", "Brno", "Czechia", there is no number to take, and only "Main Street"
    // remains.
    return terms
      .slice(0, terms.length > 3 ? 2 : 1)
      .map(({ value }) => value)
      .join(' ');
  }

  /**
   * With the city "Brno", "Main" becomes "Brno, Main", and "Brno, Main" stays as it is. Text that
   * is itself a part of the city's name, such as "Brn" or the empty string, is replaced by "Brno",
   * so the name is not doubled while it is being typed.
   */
  private addCityAsPrefixToAddress(text: string): string {
    const city = this.city();
    if (!city || text.startsWith(`${city}, `)) return text;
    return city.includes(text) ? city : `${city}, ${text}`;
  }

  private draw(maps: MapsApi, element: HTMLElement): void {
    // Starts with the whole world; the last line of the method then zooms in if the control
    // already holds a point.
    this.map = new maps.Map(element, { ...mapOptions, ...wholeWorld });
    this.map.addListener('drag', () => this.followMap());
    this.setPositions(this.control.value);
  }

  private followMap(): void {
    const center = this.map!.getCenter();
    const point = { lat: center.lat(), long: center.lng() };
    this.placeMarker({ lat: point.lat, lng: point.long });
    // With an event, `setPositions` would run after the pause and set the zoom back to 17 under
    // the user's hands.
    this.control.setValue(point, { emitEvent: false });
  }

  private setPositions(point: MapPoint | null): void {
    if (!this.map || !point?.lat || !point.long) return;
    // Stored coordinates may be strings: "42.1" becomes 42.1, as the map takes numbers.
    const position = { lat: Number(point.lat), lng: Number(point.long) };
    this.map.setZoom(zoomIn);
    this.map.setCenter(position);
    this.placeMarker(position);
  }

  private placeMarker(position: MapPosition): void {
    // The marker is created with the first point and only moved afterwards.
    this.marker ??= new (this.maps()!.Marker)({ ...markerOptions, map: this.map, position });
    this.marker.setPosition(position);
  }
}
