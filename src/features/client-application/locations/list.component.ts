/*
 * Shows the locations of the current business on one page and loads them again when locations or
 * media change. The constructor sets this going: it names the page, starts the first load and then
 * follows the changes. Each load also asks for the media, settings and country, since the box of a
 * location reads its cover, its state and its place from them.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import { followChanges } from '../../../json-api/record-changes';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import { SitePages } from '../../../core/texts/site-pages';
import { Translator } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneList } from '../../../kit/lists/phone-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { LocationsService, type Location } from '../../../records/business/location';
import { MediaService } from '../../../records/media';
import { LayoutEnum } from '../../../styles/style.enums';

/** Where each location of the business stands online. */
@Component({
  selector: 'app-list',
  standalone: false,
  templateUrl: './list.component.html',
  styleUrl: './list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.clientApplicationListStorageKey;
  private readonly service = inject(LocationsService);
  private readonly pages = inject(SitePages);
  private readonly translator = inject(Translator);
  private readonly business = inject(CurrentSession).business;
  /** All at once: there is nothing to ask for more. */
  protected readonly rows = new PhoneList<Location>((number) =>
    this.service.all({
      remotefilter: { business_id: this.business()?.id },
      include: ['media', 'settings', 'country'],
      page: { number, size: 1000 },
    }),
  );

  /** A language whose text names no page gets the deployment's help in that language; "#" is no link. */
  protected readonly helpLink = computed(() =>
    this.pages.help(this.translator.translate('client_application_help_link')),
  );
  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;

  constructor() {
    // `inject` works here because a constructor is an injection context; in a later callback it
    // would throw.
    inject(TopMenuService).setTitle('Online bookings');
    this.rows.load();
    // Media count too: the covers come from them, so a changed picture concerns this list even
    // when no location has changed.
    followChanges([this.service, inject(MediaService)], () => this.rows.load());
  }

  protected addNewLocation(): void {
    // Whatever the form resolves with is dropped; a new location reaches the list through
    // `followChanges`.
    void this.service.openLocationsForm();
  }
}
