/*
 * Works out from one resource what the box shows and whether a click on it does anything. Being a
 * `Client` is what counts: `opensProfile` builds on it, and both the tooltip and the click handler
 * follow that one answer, so the hint to see the profile appears only where a click opens it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { TranslatePipe } from '../../core/texts/translator';
import { Client, ClientsService } from '../../records/clients/client';
import type { Employee } from '../../records/staff/employee';
import type { User } from '../../records/users/user';
import { AvatarComponent } from '../../kit/basics/avatar/avatar.component';
import { ClientMarksComponent } from './client-marks.component';

/** A client or an employee as lists show them. A click on a client opens the profile. */
@Component({
  selector: 'vn-user-box',
  imports: [AvatarComponent, ClientMarksComponent, NgbTooltip, TranslatePipe],
  templateUrl: './user-box.component.html',
  styleUrl: './user-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserBoxComponent {
  readonly resource = input<Client | Employee | User | null>();
  readonly hideName = input(false);
  /** Leaves the click to the row around the box. */
  readonly disableClick = input(false);
  readonly avatarSize = input<'small' | 'normal' | 'large'>('normal');

  protected readonly client = computed(() => {
    const resource = this.resource();
    return resource instanceof Client ? resource : null;
  });
  /**
   * Needs an id to open, so a client without one acts like a box with clicks disabled.
   */
  protected readonly opensProfile = computed(() => !!this.client()?.id && !this.disableClick());
  /**
   * Not all of the accepted resources have a `title` attribute, so its presence is checked first.
   * Without it, or without a resource, this is null.
   */
  protected readonly jobTitle = computed(() => {
    const attributes = this.resource()?.attributes;
    return attributes && 'title' in attributes ? attributes.title : null;
  });

  private readonly clients = inject(ClientsService);

  /**
   * The name is given only where the box hides it and the resource is no client. A client whose
   * click is disabled gets an empty text, even with the name hidden.
   */
  protected getTooltipText(): string {
    if (this.opensProfile()) return 'See profile';
    return !this.client() && this.hideName() ? this.resource()!.names() : '';
  }

  protected click(event: Event): void {
    const client = this.client();
    // The click on anybody else belongs to the row around the box.
    if (!client || !this.opensProfile()) return;
    // Keeps the row's own click handler from running as well once the profile opens.
    event.stopPropagation();
    void this.clients.openClientsView(client.id);
  }
}
