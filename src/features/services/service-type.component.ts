/*
 * Offers the kinds of service and opens the form of a new service for the one tapped. The category
 * and name it was given are passed through unchanged. This dialog waits beneath the form and ends
 * with it, by save when the form's promise resolves and by close when it rejects.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { BaseModal } from '../../kit/dialogs/base-modal';
import { ServicesService, ServiceTypeEnum } from '../../records/services/service';
import type { ServiceCategory } from '../../records/services/service-category';

/** Asks for the kind of a new service, whose form opens above. */
@Component({
  selector: 'app-service-type',
  standalone: false,
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="'Select type of service' | translate">
      <vn-mobile-modal-body [padding]="false">
        <vn-mobile-table>
          @for (kind of kinds; track kind.value) {
            <vn-mobile-table-row
              [clickable]="kind.active"
              [disabled]="!kind.active"
              (click)="kind.active && openServiceForm(kind.value)"
            >
              <vn-mobile-table-column
                width="large"
                titleStyle="bold"
                [title]="kind.title | translate"
                [subtitle]="kind.description | translate"
              />
              @if (kind.active) {
                <vn-mobile-table-column [icon]="iconsEnum.open" />
              } @else {
                <vn-tag type="info" [gradient]="true">{{ 'Coming soon' | translate }}</vn-tag>
              }
            </vn-mobile-table-row>
          }
        </vn-mobile-table>
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceTypeComponent extends BaseModal {
  /** Both go on to the service's form. */
  readonly category = model<ServiceCategory | null>(null);
  readonly name = model<string | null>(null);

  /**
   * A kind that is not active is still listed, but greyed out and with a tag instead of the arrow.
   * The click expression checks active as well, so the form does not open even if the click event
   * of a disabled row arrives. To offer such a kind, its flag is enough for this list; the form
   * has to be able to handle the value too.
   */
  protected readonly kinds = [
    {
      title: 'Single Service',
      description: 'Services booked by one client in a single visit.',
      value: ServiceTypeEnum.single,
      active: true,
    },
    {
      title: 'Group activity',
      description: 'Services booked by multiple clients in scheduled group activity.',
      value: ServiceTypeEnum.class,
      active: true,
    },
    {
      title: 'Package Service',
      description: 'Multiple services booked together in one appointment.',
      value: ServiceTypeEnum.package,
      active: false,
    },
  ];
  private readonly services = inject(ServicesService);

  /** Whoever gives up there is back where he came from. */
  protected openServiceForm(type: ServiceTypeEnum): void {
    // The null stands where the id of a stored service would go, so the form starts as a new one.
    this.services.openForm(null, type, this.category(), this.name()).then(
      () => this.save(),
      () => this.close(),
    );
  }
}
