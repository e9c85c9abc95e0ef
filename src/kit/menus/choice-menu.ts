import { inject, Injectable } from '@angular/core';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { Translator } from '../../core/texts/translator';
import { LayoutEnum, type ColorEnum } from '../../styles/style.enums';
import { ActionSheetService } from './action-sheet/action-sheet.service';
import { DropdownMenuService } from './dropdown-menu/dropdown-menu.service';

export interface Choice {
  /** Translated by the caller: names of people stand in it. */
  title: string;
  icon?: string;
  color?: `${ColorEnum}`;
  action: () => void;
}

/** The same choices as a sheet on phones and as a menu at the pressed element on desktops. */
@Injectable({ providedIn: 'root' })
export class ChoiceMenu {
  private readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
  private readonly sheets = inject(ActionSheetService);
  private readonly menus = inject(DropdownMenuService);
  private readonly translator = inject(Translator);

  /** Only sheets show the title, a translation key. */
  async open(choices: readonly Choice[], title: string, click: MouseEvent): Promise<void> {
    const entries = choices.map((choice) => ({ ...choice, type: 'item' as const, isVisible: true }));
    if (this.isMobile) {
      await this.sheets.create(entries);
      this.sheets.setTitle(this.translator.translate(title));
      this.sheets.open();
    } else {
      const pressed = (click.target as HTMLElement).closest('button');
      await this.menus.create(entries, null, pressed, click);
      this.menus.open();
    }
  }
}
