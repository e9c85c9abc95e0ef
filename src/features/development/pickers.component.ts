/*
 * Keeps the state behind a page of record-choosing inputs in three separate form groups, with one
 * loaded client and seven generated pictures beside them. The constructor starts loading the
 * session, and isReady turns true once that load succeeds, for the template to wait on. The text
 * in held is worked out again from searches and selects; lists takes no part in it. Its replacer
 * swaps a value that has relationships for its id, so the JSON stays short and does not walk from
 * record to record.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators, type ValidatorFn } from '@angular/forms';
import { SessionService } from '../../session/session.service';
import { followed } from '../../kit/forms/followed';
import { ClientsService } from '../../records/clients/client';
import { MediaService, type Media } from '../../records/media';
import { SharedModule } from '../../record-kit/shared.module';

/** Coloured squares. */
function samplePictures(count: number, service: MediaService): Media[] {
  // The hue moves 50 degrees a picture, so seven run from 0 to 300 without a repeat. The markup
  // holds #-free but percent-laden text, and encodeURIComponent turns each % into %25, without
  // which the data URL would be misread.
  return Array.from({ length: count }, (_picture, index) => {
    const picture = service.new();
    const square = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400"><rect width="600" height="400" fill="hsl(${index * 50} 60% 60%)"/></svg>`;
    picture.attributes.url = `data:image/svg+xml,${encodeURIComponent(square)}`;
    return picture;
  });
}

/**
 * Only country uses it, and country starts at null, so selects is invalid until a country is
 * chosen.
 */
const required: ValidatorFn = (control) => Validators.required(control);

/** Every input that chooses records, over the records of the server: it wants a signed-in user. */
@Component({
  selector: 'app-pickers',
  imports: [ReactiveFormsModule, SharedModule],
  templateUrl: './pickers.component.html',
  styleUrl: './controls.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickersComponent {
  protected readonly isReady = signal(false);
  /**
   * A FormArray takes many choices, a FormControl one. The client starts as the plain id '2' and
   * not as a record, which is why its type is unknown; held prints such an id as it is.
   */
  protected readonly searches = new FormGroup({
    client: new FormControl<unknown>('2'),
    clients: new FormArray([]),
    groups: new FormArray([]),
    discount: new FormControl<unknown>(null),
    services: new FormArray([]),
    categories: new FormArray([]),
    category: new FormControl<unknown>(null),
  });
  protected readonly selects = new FormGroup({
    businessType: new FormControl<unknown>(null),
    cashRegister: new FormControl<unknown>(null),
    country: new FormControl<unknown>(null, required),
    currency: new FormControl<unknown>(null),
    discount: new FormControl<unknown>(null),
    employee: new FormControl<unknown>(null),
    gender: new FormControl<unknown>('female'),
    language: new FormControl<unknown>(null),
    location: new FormControl<unknown>(null),
    paymentCategory: new FormControl<unknown>(null),
    paymentMethod: new FormControl<unknown>(null),
    referral: new FormControl<unknown>(null),
    serviceCategory: new FormControl<unknown>(null),
    tax: new FormControl<unknown>(null),
    timezone: new FormControl<unknown>('Europe/Sofia'),
    client: new FormControl<unknown>(null),
    clientGroup: new FormControl<unknown>(null),
    status: new FormControl<unknown>(null),
    extraTime: new FormControl<unknown>(null),
    channel: new FormControl<unknown>(null),
    duration: new FormControl<unknown>(60),
  });
  protected readonly lists = new FormGroup({
    method: new FormControl<unknown>(null),
    resources: new FormArray([]),
    channels: new FormArray([]),
    found: new FormArray([]),
    one: new FormControl<unknown>(null),
    point: new FormControl<unknown>(null),
    address: new FormControl('12 Lake Street'),
  });
  /**
   * Undefined until the first answer comes, so readers have to allow for that. The subscription
   * ends with the component.
   */
  protected readonly person = toSignal(inject(ClientsService).get('1', { include: ['user', 'avatar'] }));
  protected readonly pictures = samplePictures(7, inject(MediaService));
  /** Records by their ids. */
  protected readonly held = computed(() =>
    JSON.stringify([followed(this.searches).value, followed(this.selects).value], (_key, value: unknown) =>
      value && typeof value === 'object' && 'relationships' in value ? (value as unknown as { id: string }).id : value,
    ),
  );

  constructor() {
    // inject works only while the constructor runs, so it comes before the promise and not inside
    // then.
    void inject(SessionService)
      .load()
      .then(() => this.isReady.set(true));
  }
}
