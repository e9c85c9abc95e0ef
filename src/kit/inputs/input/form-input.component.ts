import {
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  input,
  signal,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../basics/icon/icon.component';
import { PopoverComponent } from '../../basics/popover/popover.component';
import { BaseFormControl } from '../base-form-control';
import { FormErrorsComponent } from '../errors/form-errors.component';
import { FieldDirective } from '../field.directive';
import { followed } from '../../forms/followed';
import { FormLabelComponent } from '../label/form-label.component';
import { DateFieldDirective } from './date-field.directive';
import { NumberFieldDirective } from './number-field.directive';

export type FormInputType = 'text' | 'email' | 'number' | 'password' | 'textarea' | 'time' | 'date' | 'datetime-local';

/** Without a last day browsers take years of six digits. */
const lastDay: Partial<Record<FormInputType, string>> = { date: '9999-12-31', 'datetime-local': '9999-12-31T23:59' };

/** One line or several lines of text, a number, a password, a date or a time. */
@Component({
  selector: 'vn-form-input',
  imports: [
    DateFieldDirective,
    FieldDirective,
    FormErrorsComponent,
    FormLabelComponent,
    IconComponent,
    NumberFieldDirective,
    PopoverComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './form-input.component.html',
  styleUrls: ['../field.css', './form-input.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormInputComponent), multi: true }],
})
export class FormInputComponent extends BaseFormControl<string> {
  readonly label = input<string>();
  /** Names a field without a label to screen readers: a translation key. */
  readonly ariaLabel = input<string>();
  /** Shown as it is: callers translate it. */
  readonly placeholder = input('');
  readonly type = input<FormInputType>('text');
  readonly rows = input(3);
  /** How many digits a number may have behind its point. Money has two. */
  readonly decimals = input(2);
  /** Shows a counter. Only fields of several lines refuse what is longer. */
  readonly maxCharactersCount = input<number | false>(false);
  /** Which keyboard phones offer; the type decides unless given. */
  readonly inputMode = input<string>();
  /** Shown as it is: callers translate it. */
  readonly help = input<string | false>(false);
  readonly autocomplete = input<string>();

  protected readonly icons = IconsEnum;
  protected readonly lastDay = lastDay;
  protected readonly isPasswordShown = signal(false);
  /** The eye button of a password field stands where the other fields have the mark of an error. */
  protected readonly hasErrorIcon = computed(
    () => this.showsErrors() && (['text', 'email', 'number'].includes(this.type()) || this.isPasswordShown()),
  );
  protected readonly currentCharacterLength = computed(() => followed(this.control).value?.length ?? 0);
  private readonly field = viewChild<ElementRef<HTMLInputElement | HTMLTextAreaElement>>('field');

  /** The field itself, for screens that insert a text where the caret stands. */
  get inputElement(): HTMLInputElement | HTMLTextAreaElement | undefined {
    return this.field()?.nativeElement;
  }

  getInputMode(): string {
    const ofType: Partial<Record<FormInputType, string>> = { number: 'decimal', email: 'email' };
    return this.inputMode() ?? ofType[this.type()] ?? 'text';
  }

  togglePasswordVisibility(): void {
    this.isPasswordShown.update((isShown) => !isShown);
  }
}
