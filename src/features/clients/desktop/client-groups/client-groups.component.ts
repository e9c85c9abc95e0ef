/*
 * Joins the names of a client's groups into one text and shows it after an icon.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import type { Client } from '../../../../records/clients/client';

/** The names of the groups that a client belongs to. */
@Component({
  selector: 'app-client-groups',
  standalone: false,
  template: `
    @if (names(); as names) {
      <vn-icon color="secondary" [name]="icons.DesktopGroups" /> <span>{{ names }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--space-8);
    }

    span {
      text-decoration: var(--row-line, none);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientGroupsComponent {
  readonly client = input.required<Client>();

  protected readonly icons = IconsEnum;
  protected readonly names = computed(() =>
    this.client()
      .relationships.groups.data.map(({ attributes }) => attributes.name)
      .join(', '),
  );
}
