import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../../core/texts/translator';

/** Says so when a client may not book online. */
@Component({
  selector: 'vn-blocked-in',
  imports: [TranslatePipe],
  template: `
    @if (isBlocked()) {
      ({{ 'blocked for online appointment' | translate }})
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--danger-text);
      font: var(--type-caption);
      line-height: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockedInComponent {
  readonly resource = input<{ attributes?: { accept_online_appointments?: boolean | null } } | null>();

  /** Whoever is not known to be allowed is not. */
  protected readonly isBlocked = computed(() => !this.resource()?.attributes?.accept_online_appointments);
}
