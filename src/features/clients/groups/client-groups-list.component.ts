import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { ClientGroupsService, type ClientGroup } from '../../../records/clients/client-group';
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
  private readonly logger = new Logger('app-list ClientGroup');
  private readonly service = inject(ClientGroupsService);
  private readonly session = inject(CurrentSession);

  ngOnInit(): void {
    this.groups.load();
  }

  protected openGroup(id?: string): void {
    this.service.openForm(id).then(
      () => this.groups.load(),
      (reason: unknown) => this.logger.debug('dismissed', reason),
    );
  }
}
