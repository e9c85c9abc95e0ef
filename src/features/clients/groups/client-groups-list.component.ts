import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { CurrentSession } from '../../../core/session/current-session';
import { ClientGroupsService, type ClientGroup } from '../../../records/clients/client-group';
import { followChanges } from '../../../json-api/record-changes';
import { PhoneList } from '../../../kit/lists/phone-list';

/** The groups of the business, active or not, to add, order and change them. A dialog, and on phones a page too. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './client-groups-list.component.html',
  styleUrl: './client-groups-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientGroupsListComponent implements OnInit {
  protected readonly icons = IconsEnum;
  protected readonly groups = new PhoneList<ClientGroup>((number) =>
    this.service.all({
      fields: { 'client-groups': ['name', 'order_index', 'active'] },
      remotefilter: { business_id: this.session.business()?.id },
      page: { number },
    }),
  );
  private readonly service = inject(ClientGroupsService);
  private readonly session = inject(CurrentSession);
  private readonly router = inject(Router);

  constructor() {
    followChanges([this.service], () => this.groups.load());
  }

  ngOnInit(): void {
    // The page's address opens for everybody; the dialog's opener has asked already.
    if (this.service.isAllowedTo(null, 'list')) this.groups.load();
    else void this.router.navigate(['/clients'], { replaceUrl: true });
  }

  protected openGroup(id?: string): void {
    void this.service.openForm(id);
  }
}
