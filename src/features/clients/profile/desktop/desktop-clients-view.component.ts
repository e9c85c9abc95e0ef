/*
 * Supplies the desktop view with what the shared profile leaves open: the relationships to load
 * and the texts derived from the client. The base class loads and calls show(), possibly first
 * with a client known only in part and then with the loaded one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, type OnInit } from '@angular/core';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import { Logger } from '../../../../core/log/logger';
import type { Client } from '../../../../records/clients/client';
import { DesktopModalService } from '../../../../kit/dialogs/desktop-modal/desktop-modal.service';
import { ClientProfile } from '../client-profile';
import { genderTexts } from '../gender-texts';

/** The client's profile on desktops: the person, the notes and every booked service. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './desktop-clients-view.component.html',
  styleUrl: './desktop-clients-view.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopClientsViewComponent extends ClientProfile implements OnInit {
  protected override readonly logger = new Logger('DESKTOP Clients view');
  protected override readonly include = [
    'groups',
    'disabledNotificationChannels',
    'phoneCountry',
    'referralSource',
    'language',
    'notes',
    'business.notificationChannels',
    'user',
    'avatar',
  ];

  protected readonly formats = DateFormats;
  protected readonly genderTexts = genderTexts;
  /**
   * Undefined until there is a client, an empty string for one without groups, and 'A, B' for one
   * with two.
   */
  protected readonly groups = computed(() =>
    this.client()
      ?.relationships.groups.data.map(({ attributes }) => attributes.name)
      .join(', '),
  );
  protected readonly channels = computed(
    () => this.client()?.relationships.business.data?.relationships.notificationChannels.data ?? [],
  );
  private readonly frames = inject(DesktopModalService);

  /** The loader belongs to all dialogs, so a later answer leaves it alone. */
  protected override show(client: Client): void {
    // Read before super.show() replaces the client. A partly known client leaves the loader on,
    // the first loaded one hides it, and later ones find a loaded client here and skip it.
    const isFirst = !this.client()?.loaded;
    super.show(client);
    if (isFirst && client.loaded) this.frames.hideLoader();
  }
}
