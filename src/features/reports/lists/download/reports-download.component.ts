/*
 * Lists exported files and downloads a chosen one. It builds a list for phones and one for
 * desktops, both reading the same media collection, but loads just the one that fits the layout.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LOADED_LAYOUT } from '../../../../core/platform/loaded-layout';
import { DateFormats } from '../../../../core/time/date-formats.enum';
import type { ListQuery } from '../../../../json-api/request';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { DesktopList } from '../../../../kit/lists/desktop-list';
import { PhoneList } from '../../../../kit/lists/phone-list';
import { TopMenuService } from '../../../../kit/page/top-menu.service';
import { MediaService, type Media } from '../../../../records/media';
import { LayoutEnum } from '../../../../styles/style.enums';

/**
 * Narrows the media to exports. Both lists send a copy, so a change to the filter of one request
 * can't reach the next.
 */
const remotefilter = { collection_name: 'exports' };

/** The files that the server has made of reports. */
@Component({
  selector: 'vn-mobile-reports-download',
  standalone: false,
  templateUrl: './reports-download.component.html',
  styleUrl: './reports-download.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsDownloadComponent {
  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  protected readonly title = 'Download generated reports';
  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
  private readonly media = inject(MediaService);
  protected readonly phone = new PhoneList<Media>((number) =>
    this.media.all({ remotefilter: { ...remotefilter }, page: { number } }),
  );
  /**
   * The filter comes after the spread query and so replaces one that the query may carry. The
   * table starts with page 1 at 15 rows, while the phone list gives no size.
   */
  protected readonly table = new DesktopList<Media>({ page: { number: 1, size: 15 } }, (query: ListQuery) =>
    this.media.all({ ...query, remotefilter: { ...remotefilter } }),
  );

  constructor() {
    inject(TopMenuService).setTitle(this.title);
    // The layout is read once on creation, and the list for the other layout stays unloaded.
    if (this.isMobile) this.phone.load();
    else this.table.load();
  }

  protected download(file: Media): void {
    void this.media.download(file);
  }
}
