/*
 * Shows what one variant costs at one location and lets the prices be edited one by one in a
 * further dialog. The variant in option is the single state: a confirmed edit replaces it with the
 * result of changeLocalPrice, and the prices shown are computed from it again. Calling update
 * gives the edited variant to whoever opened this dialog.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector, model } from '@angular/core';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { Location } from '../../../records/business/location';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { SessionService } from '../../../session/session.service';
import { changeLocalPrice, pricesAt, type LocalPrice, type PriceOption, type PriceValues } from './price-option';
import { ServiceFormPricesComponent } from './service-form-prices.component';

/** What a variant costs at one location, and with each employee there. Gives the variant back with what was changed. */
@Component({
  selector: 'app-pricing-additional-options',
  standalone: false,
  templateUrl: './pricing-location-prices.component.html',
  styleUrl: './price-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PricingLocationPricesComponent extends BaseModal {
  readonly option = model.required<PriceOption>();
  readonly location = model.required<Location>();
  readonly employees = model<readonly Employee[]>([]);

  /**
   * Derived from the three inputs, so an edit has to go into option; there is no second copy to
   * keep in step.
   */
  protected readonly prices = computed(() => pricesAt(this.option(), this.location(), this.employees()));
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly confirmations = inject(ConfirmationService);
  private readonly staff = inject(EmployeesService);
  private readonly session = inject(SessionService);

  update(): void {
    this.save(this.option());
  }

  protected openPriceForm(price: LocalPrice): void {
    // The form comes without a name field, as name is false. Its values are applied to the variant
    // as it is when the answer arrives, and a dismissed form changes nothing.
    this.dialogs
      .openDialog<ServiceFormPricesComponent, PriceValues>(
        ServiceFormPricesComponent,
        { price, name: false },
        sliding,
        this.injector,
      )
      .then(
        (values) => this.option.update((option) => changeLocalPrice(option, price, values)),
        () => undefined,
      );
  }

  /** Leaves the service, with everything that was typed. */
  protected async complete(employee: Employee): Promise<void> {
    // A dismissed question rejects its promise, which counts here as a no.
    const isSure = await this.confirmations
      .setTitle('Open employee')
      .setLabel(
        'Are you sure you want to employee`s view? By doing this you`re going to lose all new information about the service.',
      )
      .open()
      .catch(() => false);
    if (!isSure) return;
    this.staff.openView(employee);
    // The dialogs close only for a session that may read employees. For others they stay open, and
    // what was typed is kept.
    if (this.session.hasPermission(PermissionsEnum.employeesRead)) this.closeAll();
  }
}
