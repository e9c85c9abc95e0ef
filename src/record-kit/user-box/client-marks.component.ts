/*
 * Derives a row of icons from one client, each with a translated text that serves as its label and
 * as the popover's content. The list is computed again when the client input changes, and a client
 * to whom nothing applies gets no icons.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translator';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { PopoverComponent } from '../../kit/basics/popover/popover.component';
import type { Client } from '../../records/clients/client';

/** What the salon has to know of a client at a glance, each as an icon that explains itself. */
@Component({
  selector: 'vn-client-marks',
  imports: [PopoverComponent, TranslatePipe],
  template: `
    @for (mark of marks(); track mark.text) {
      @let text = mark.text | translate;
      <vn-popover [icon]="mark.icon" [label]="text" [styles]="mark.styles ?? ''" [showOnHover]="true">
        {{ text }}
      </vn-popover>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientMarksComponent {
  readonly client = input.required<Client>();

  /**
   * The order here is the order on screen, and the texts must differ, as the template tracks by
   * them. The last mark is inverted: it shows when online appointments are not accepted. A trusted
   * client without a user who accepts them gets the first mark alone.
   */
  protected readonly marks = computed(() => {
    const { attributes, relationships } = this.client();
    return [
      { icon: IconsEnum.Trusted, text: 'Trusted client', isThere: attributes.trusted },
      { icon: IconsEnum.global, text: 'online account', isThere: !!relationships.user.data?.id },
      {
        icon: IconsEnum.Lock2,
        text: 'Blocked for online appointments',
        styles: 'color: var(--danger-text)',
        isThere: !attributes.accept_online_appointments,
      },
    ].filter(({ isThere }) => isThere);
  });
}
