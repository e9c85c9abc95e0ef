/*
 * Looks up one client among the visitors of a booked service and shows that client's status as a
 * tag. The status also decides whether a reason is looked up, which then appears in a popover.
 * Everything is computed from the two inputs, so a group visit can be shown once per client with
 * different results.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { AppointmentStatusEnum } from '../../../../records/appointments/appointment-status.enum';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import type { AppointmentService } from '../../../../records/appointments/appointment-service';
import { PopoverComponent } from '../../../../kit/basics/popover/popover.component';
import { TagComponent } from '../../../../kit/basics/tag/tag.component';

/** What became of one client's visit, and why it was cancelled. What stands inside comes between the two. */
@Component({
  selector: 'vn-client-visit-status',
  imports: [NgbTooltip, PopoverComponent, TagComponent, TranslatePipe],
  template: `
    @if (status(); as status) {
      <vn-tag container="body" [gradient]="true" [type]="status.getColor()" [ngbTooltip]="'Status' | translate">
        {{ status.getTranslationKey() | translate }}
      </vn-tag>
    }
    <ng-content />
    @if (reason(); as reason) {
      <vn-popover styles="color: var(--danger-text)" [icon]="icons.info" [showOnHover]="true">
        <b>{{ 'Reason' | translate }}:</b><br />{{ reason }}
      </vn-popover>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientVisitStatusComponent {
  readonly visit = input.required<AppointmentService>();
  readonly clientId = input.required<string>();

  protected readonly icons = IconsEnum;
  /**
   * Is empty if the client is not among the visitors. Then neither tag nor popover is drawn,
   * though projected content still is.
   */
  protected readonly status = computed(() => this.visit().clientStatusById(this.clientId()));
  /** Only clients who cancel are asked for one. */
  protected readonly reason = computed(() => {
    // Ids of records are text, so the enum's number has to be converted or the strict comparison
    // would never hold.
    const isCancelled = this.status()?.id === String(AppointmentStatusEnum.ClientCancelled);
    return isCancelled ? this.visit().getClientById(this.clientId())?.attributes.cancellation_reason : null;
  });
}
