import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  model,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import { prefersReducedMotion } from '../../../../core/platform/reduced-motion';
import { FormInputComponent } from '../../../../kit/inputs/input/form-input.component';
import { FormSelectCurrencyComponent } from '../../../../record-kit/selects/form-select-currency.component';
import { FormSelectLanguageComponent } from '../../../../record-kit/selects/form-select-language.component';
import { FormSelectTimezoneComponent } from '../../../../kit/inputs/select/form-select-timezone.component';
import { FormSelectComponent } from '../../../../kit/inputs/select/form-select.component';
import type { Country } from '../../../../records/country';
import { IconComponent } from '../../../../kit/basics/icon/icon.component';
import type { SignUpForm } from '../sign-up-form';

/** By then the section has begun to unfold, so that there is something to scroll to. */
const scrollDelay = 200;

/** Where the business is and how it counts: one line that mostly is right, and the fields behind it. */
@Component({
  selector: 'app-sign-up-location',
  imports: [
    FormInputComponent,
    FormSelectComponent,
    FormSelectCurrencyComponent,
    FormSelectLanguageComponent,
    FormSelectTimezoneComponent,
    IconComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './sign-up-location.component.html',
  styleUrl: './sign-up-location.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignUpLocationComponent {
  readonly form = input.required<SignUpForm>();
  readonly countries = input.required<readonly Country[]>();
  /** What the line shows. */
  readonly country = input<Country>();
  readonly timezone = input('');
  readonly showsFlags = input(false);
  /** Brings the fields to the top of the window when they open. */
  readonly scrolls = input(false);
  /** Once open, it stays open. */
  readonly isOpen = model(false);

  protected readonly icons = IconsEnum;
  protected readonly summary = computed(() => {
    const { attributes, relationships } = this.country() ?? {};
    const details = joined(' - ', this.timezone(), relationships?.currency.data?.attributes.name);
    const place = joined(' ', attributes?.name, details && `(${details})`);
    return joined(' - ', place, relationships?.language.data?.attributes.name);
  });
  protected readonly countryLabel = computed(() => {
    const showsFlags = this.showsFlags();
    return (_: number, country: Country) => (showsFlags ? country.getNameWithFlag() : country.attributes.name);
  });
  private readonly injector = inject(Injector);
  private readonly section = viewChild.required<ElementRef<HTMLElement>>('section');

  protected editZone(event: Event): void {
    event.preventDefault();
    this.isOpen.set(true);
    const section = this.section().nativeElement;
    // The pressed button is gone: the keyboard goes on in the fields that have taken its place.
    afterNextRender(() => section.querySelector('select')?.focus({ preventScroll: true }), { injector: this.injector });
    if (!this.scrolls()) return;
    const behavior = prefersReducedMotion() ? 'instant' : 'smooth';
    setTimeout(() => section.scrollIntoView({ behavior, block: 'start' }), scrollDelay);
  }
}

function joined(separator: string, ...parts: (string | undefined)[]): string {
  return parts.filter(Boolean).join(separator);
}
