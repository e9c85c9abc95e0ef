/*
 * Keeps the list of a service's variants and changes it through dialogs. The prices model is the
 * shared state: an edit puts a new array there, with a new object for the changed variant, and
 * variants are found by identity. While the list is empty, the price typed in place stands for the
 * first variant, and takeFirst moves it into the list when more is to be done with it. A dialog
 * that is given up leaves the list alone.
 */
import { ChangeDetectionStrategy, Component, inject, Injector, input, model } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { centred, DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { FormService } from '../../../kit/forms/form.service';
import { tickedRecords } from '../../../kit/inputs/selection-row';
import { createPriceOption, type PriceFields } from '../prices/price-fields';
import { changePriceOption, type PriceOption, type PriceValues } from '../prices/price-option';
import { PricingAdditionalOptionsComponent } from '../prices/pricing-additional-options.component';
import { ServiceFormPricesComponent } from '../prices/service-form-prices.component';
import type { ServiceFields } from './service-fields';

/** The variants of a service. The first one is typed in place, as most services have no other. */
@Component({
  selector: 'app-service-prices',
  standalone: false,
  templateUrl: './service-prices.component.html',
  styleUrls: ['../prices/price-cards.css', './service-prices.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicePricesComponent {
  readonly prices = model.required<readonly PriceOption[]>();
  /** Becomes the first variant. */
  readonly first = input.required<PriceFields>();
  readonly service = input.required<ServiceFields>();

  protected readonly icons = IconsEnum;
  private readonly logger = new Logger('ServiceFormComponent');
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly confirmations = inject(ConfirmationService);
  private readonly forms = inject(FormService);

  protected add(): void {
    // The typed price has to enter the list first, or the new one would take its place as first
    // variant. It stays there even if the dialog is then given up.
    if (!this.prices().length && this.first().valid) this.takeFirst();
    // An empty id marks a variant that is not stored yet; the writer makes a new record for it.
    void this.askForPrice(null).then(
      (values) => this.prices.update((prices) => [...prices, { ...values, id: '', children: [] }]),
      () => undefined,
    );
  }

  protected edit(option: PriceOption): void {
    void this.askForPrice(option).then(
      (values) => this.replace(option, changePriceOption(option, values)),
      () => undefined,
    );
  }

  protected async remove(option: PriceOption): Promise<void> {
    const isSure = await this.confirmations
      .setTitle('Remove price')
      .setLabel(
        'Are you sure you want to remove this price? By doing so you won`t be able to edit past appointments linked with this price option.',
      )
      .open()
      .catch(() => false);
    if (!isSure) return;
    // Compares objects, not ids, since several new variants share the empty id.
    this.prices.update((prices) => prices.filter((other) => other !== option));
    this.logger.info('Option Price Removed!');
  }

  protected openAdditionalOptions(option: PriceOption): void {
    const { locations, employees } = this.service().controls;
    // Only ticked locations and employees are offered, as the others do not belong to the service.
    const inputs = { option, locations: tickedRecords(locations), employees: tickedRecords(employees) };
    this.dialogs
      .openDialog<PricingAdditionalOptionsComponent, PriceOption>(
        PricingAdditionalOptionsComponent,
        inputs,
        sliding,
        this.injector,
      )
      .then(
        (changed) => this.replace(option, changed),
        () => undefined,
      );
  }

  protected openOptionsOfFirst(): void {
    // Checked first, because takeFirst accepts whatever was typed. It also has to run before the
    // dialog opens: the answer replaces a variant in the list, and one that is not in there could
    // not be found.
    this.forms.isValid(this.first()).then(
      () => this.openAdditionalOptions(this.takeFirst()),
      () => undefined,
    );
  }

  private takeFirst(): PriceOption {
    const option = createPriceOption(this.first());
    // Overwrites the whole list, so this is meant for an empty one; other variants would be lost.
    this.prices.set([option]);
    return option;
  }

  /**
   * With null the form starts blank. A name can be given here, as the form's name input keeps its
   * default of true. Rejections are left to the callers.
   */
  private askForPrice(price: PriceOption | null): Promise<PriceValues> {
    return this.dialogs.openDialog<ServiceFormPricesComponent, PriceValues>(
      ServiceFormPricesComponent,
      { price },
      centred('md'),
      this.injector,
    );
  }

  private replace(option: PriceOption, changed: PriceOption): void {
    // If the variant is no longer in the list, nothing is replaced and the answer has no effect.
    this.prices.update((prices) => prices.map((other) => (other === option ? changed : other)));
  }
}
