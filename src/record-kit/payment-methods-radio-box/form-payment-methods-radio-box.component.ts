/*
 * Loads the active payment methods of the current business and offers them as radio cards that all
 * edit the same control. If the control is empty, it gets the usual method. This is tried from two
 * sides, when the control changes and when methods arrive, because either can come first. A value
 * that is already there is never replaced.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { finalize } from 'rxjs';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { PaymentMethodsService, type PaymentMethod } from '../../records/sales/payment-method';
import { followed } from '../../kit/forms/followed';
import { FormService } from '../../kit/forms/form.service';
import { BaseFormControl, parentForm } from '../../kit/inputs/base-form-control';
import { FormErrorsComponent } from '../../kit/inputs/errors/form-errors.component';
import { FormLabelComponent } from '../../kit/inputs/label/form-label.component';
import { FormRadioBoxComponent } from '../../kit/inputs/radio/form-radio-box.component';
import { silentAccessor } from '../../kit/inputs/silent-accessor';

/** The active payment methods of the business as cards. An empty form gets the usual one. */
@Component({
  selector: 'vn-form-payment-methods-radio-box',
  imports: [FormErrorsComponent, FormLabelComponent, FormRadioBoxComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    @if (title()) {
      <h3 class="title">
        {{ label() | translate }}
        @if (isRequired()) {
          <span class="star">*</span>
        }
      </h3>
    } @else {
      <vn-form-label [control]="control" [label]="label()" />
    }
    <div
      class="boxes"
      role="radiogroup"
      [attr.aria-describedby]="showsErrors() ? errorsId : null"
      [attr.aria-label]="label() | translate"
    >
      @for (method of paymentMethods(); track method.id) {
        <vn-form-radio-box
          [formControlName]="formControlName()!"
          [label]="method.attributes.name"
          [value]="method"
          [icon]="getIcon(method)"
        />
      } @empty {
        @if (isAnswered()) {
          <p class="nothing">
            {{ 'You have no payment methods added. You need to add a new one.' | translate }}
          </p>
        }
      }
    </div>
    <vn-form-errors [id]="errorsId" [control]="control" />
  `,
  styleUrls: ['../../kit/inputs/rows.css', './form-payment-methods-radio-box.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormPaymentMethodsRadioBoxComponent extends BaseFormControl<PaymentMethod> {
  /** Shows the label as a heading. */
  readonly title = input(false);
  readonly label = input('Payment Methods');

  protected readonly paymentMethods = signal<readonly PaymentMethod[]>([]);
  /**
   * Tells "there are no methods" from "not known yet": the template shows its hint about an empty
   * list only when this is true.
   */
  protected readonly isAnswered = signal(false);
  private readonly logger = new Logger('vn-form-payment-methods-radio-box');
  private readonly service = inject(PaymentMethodsService);
  private readonly business = inject(CurrentSession).business;
  private readonly destroyRef = inject(DestroyRef);
  private readonly forms = inject(FormService);

  constructor() {
    super();
    // A stored payment without a method may come after the methods.
    effect(() => {
      // Ties the effect to the control. The filling itself is untracked, so a change of
      // `paymentMethods` does not start the effect; the subscription calls `fillEmpty` for that
      // case.
      followed(this.control);
      untracked(() => this.fillEmpty());
    });
  }

  override onInit(): void {
    super.onInit();
    this.loadPaymentMethodsFromServer();
  }

  /** A method may have any name, "constructor" too. */
  protected getIcon({ attributes }: PaymentMethod): keyof typeof IconsEnum {
    // "Cash" looks for an icon named "cash" and falls back to "payments" when there is none.
    // `hasOwn` matters because inherited names, which `in` would accept, are no icons.
    const name = attributes.name.toLowerCase();
    return Object.hasOwn(IconsEnum, name) ? (name as keyof typeof IconsEnum) : 'payments';
  }

  private loadPaymentMethodsFromServer(): void {
    const business = this.business();
    // Without a business no request goes out, and `isAnswered` stays false, so the hint about
    // missing methods does not appear.
    if (!business) return;
    // `awaitChoices` is called at once, while the pipe is built, and the function it returns runs
    // when the request completes, fails or is cut off by the destruction of the component. Placed
    // before `takeUntilDestroyed`, `finalize` covers that last case too.
    this.service
      .all({ remotefilter: { business_id: business.id, active: 1 }, ttl: 360 })
      .pipe(finalize(this.forms.awaitChoices(this.control)), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data, loaded }) => {
          // An empty list that is not loaded yet says nothing and is passed over. One with entries
          // is shown at once, even if the loaded list is still to come.
          if (!loaded && !data.length) return;
          this.isAnswered.set(loaded);
          this.paymentMethods.set(data);
          this.fillEmpty();
        },
        // `isAnswered` is not set here, so a failed request alone does not claim that the business
        // has no methods.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private fillEmpty(): void {
    // Makes repeated calls harmless: once a method is set, by the user or by this method, later
    // calls change nothing.
    if (this.control.value) return;
    const methods = this.paymentMethods();
    // Among several defaults the last one wins. Without a default, a single method is taken, as
    // there is no other choice; with two or more the control stays empty and the user decides.
    const usual =
      methods.filter(({ attributes }) => attributes.default).at(-1) ?? (methods.length === 1 ? methods[0] : null);
    if (usual) this.control.setValue(usual);
  }
}
