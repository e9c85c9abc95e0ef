/*
 * Looks up the country control of the surrounding form, then loads the country list. The completed
 * list goes into a signal and is checked against the country the form holds; when that country is
 * not in it, the country of the current business is put in. The digits are left to the phone field
 * directive, which may itself change the country control.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, forwardRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule, type FormControl } from '@angular/forms';
import { takeLast } from 'rxjs';
import { TranslatePipe } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { CountriesService, type Country } from '../../records/country';
import { BaseFormControl } from '../../kit/inputs/base-form-control';
import { compareValues } from '../../kit/inputs/compare-values';
import { FormErrorsComponent } from '../../kit/inputs/errors/form-errors.component';
import { FieldDirective } from '../../kit/inputs/field.directive';
import { FormLabelComponent } from '../../kit/inputs/label/form-label.component';
import { CurrentSession } from '../../core/session/current-session';
import { PhoneFieldDirective } from './phone-field.directive';

/** A phone number in two controls of the same form: the country, whose prefix shows, and the digits after it. */
@Component({
  selector: 'vn-form-phone-number',
  imports: [
    FieldDirective,
    FormErrorsComponent,
    FormLabelComponent,
    PhoneFieldDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './form-phone-number.component.html',
  styleUrls: ['../../kit/inputs/field.css', './form-phone-number.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormPhoneNumberComponent), multi: true }],
})
export class FormPhoneNumberComponent extends BaseFormControl<string> {
  /** The control that holds the country. */
  readonly formControlNameSelect = input.required<string>();
  readonly label = input<string>();

  protected readonly compareValues = compareValues;
  protected readonly options = signal<readonly Country[]>([]);
  protected country!: FormControl<Country | null>;

  private readonly logger = new Logger('vn-form-phone-number');
  private readonly countries = inject(CountriesService);
  private readonly business = inject(CurrentSession).business;
  private readonly destroyRef = inject(DestroyRef);

  override onInit(): void {
    super.onInit();
    // The array path keeps a name with a dot in one piece, where a plain string would be split.
    // The control has to be found before loading, since fillCountry reads it and an answer may
    // come at once.
    this.country = this.form.get([this.formControlNameSelect()]) as FormControl<Country | null>;
    this.loadDataFromCountries();
  }

  loadDataFromCountries(): void {
    // takeLast(1) waits for the stream to complete, so an error after a first answer leaves the
    // options and the country untouched. It stands before takeUntilDestroyed because the other way
    // round, destroying the component would complete the stream and let a half-finished list
    // through.
    this.countries
      .all({ page: { number: 1, size: 999 }, sort: ['name'], ttl: 3600 })
      .pipe(takeLast(1), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data }) => {
          this.options.set(data);
          this.fillCountry(data);
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** Only a whole list may do this, or the next save would change a foreign number. */
  private fillCountry(countries: readonly Country[]): void {
    const business = this.business();
    // An empty control has the id undefined, which matches nothing, so a new number gets the
    // country of the business, such as "bg". A stored "us" is found in the list and stays. Without
    // a business nothing is filled in.
    if (!business || countries.some(({ id }) => id === this.country.value?.id)) return;
    this.country.setValue(business.relationships.phoneCountry.data ?? null);
  }
}
