import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import type { Location } from '../../../records/business/location';
import { SalesItemsService } from '../../../records/sales/sale-item';

/** Asks what kind of thing is sold. So far only services are. */
@Component({
  selector: 'app-sales-form',
  standalone: false,
  templateUrl: './item-kind.component.html',
  styleUrl: './item-kind.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemKindComponent extends BaseModal {
  readonly location = model<Location | null>(null);

  private readonly items = inject(SalesItemsService);

  /** When the search is dismissed, another kind can be chosen. */
  protected addService(): void {
    this.items.openServiceSearch(this.location()).then(
      (item) => this.save(item),
      () => undefined,
    );
  }
}
