/*
 * Hands one title to two places: the shared TopMenuService in either layout, and a phone header
 * drawn here in the mobile one. The service gets the bare key, while the header gets the
 * translated text.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { MobileHeaderComponent } from './mobile-page/mobile-header.component';
import { LayoutEnum } from '../../styles/style.enums';
import { TranslatePipe } from '../../core/texts/translator';
import { TopMenuService } from './top-menu.service';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';

/** The title of a page that both layouts share: desktops show it in their top bar. */
@Component({
  selector: 'vn-page-title',
  imports: [MobileHeaderComponent, TranslatePipe],
  template: `
    @if (isMobile) {
      <vn-mobile-header [title]="title() | translate" [backButton]="false" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageTitleComponent implements OnInit {
  /** A translation key. */
  readonly title = input.required<string>();

  private readonly topMenu = inject(TopMenuService);
  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;

  ngOnInit(): void {
    // A required input cannot be read in the constructor yet, so the title is handed over here,
    // once.
    this.topMenu.setTitle(this.title());
  }
}
