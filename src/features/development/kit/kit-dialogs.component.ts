/*
 * Opens sample dialogs, confirmations, an action sheet and dropdown menus, and writes what came of
 * them into one signal. Dialogs and confirmations give a promise, which follow() turns into text
 * for either ending. Menu entries write their title into the same signal or lead back to
 * confirm(), so a later result replaces an earlier one. The sheet and the menu take two steps:
 * create() is awaited, and open() is called after it.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ModalStyleEnum } from '../../../styles/style.enums';
import { centred, DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { ActionSheetItemComponent } from '../../../kit/menus/action-sheet/action-sheet-item.component';
import { ActionSheet } from '../../../kit/menus/action-sheet/action-sheet';
import { ActionSheetService } from '../../../kit/menus/action-sheet/action-sheet.service';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { escapeMarkup } from '../../../kit/dialogs/confirmation/escape-markup';
import type { DropdownMenuEntry } from '../../../kit/menus/dropdown-menu/dropdown-menu-entry';
import { DropdownMenuService } from '../../../kit/menus/dropdown-menu/dropdown-menu.service';
import { SampleDesktopDialogComponent, SamplePhoneDialogComponent } from '../samples/sample-dialogs.component';

/**
 * Markup, an ampersand and 320 characters (32 times 10) in one name, to try both escaping and
 * overflow.
 */
const longName = 'Ana <u>Todorova</u> & daughters '.repeat(10);

/** Everything that lies above a page. The last outcome stands at the top. */
@Component({
  selector: 'app-kit-dialogs',
  imports: [ActionSheet, ActionSheetItemComponent, FormButtonComponent],
  templateUrl: './kit-dialogs.component.html',
  styleUrl: './kit-dialogs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'main' },
})
export class KitDialogsComponent {
  protected readonly icons = IconsEnum;
  protected readonly outcome = signal('nothing yet');
  protected readonly longName = longName;
  private readonly dialogs = inject(DialogOpener);
  private readonly confirmation = inject(ConfirmationService);
  private readonly sheets = inject(ActionSheetService);
  private readonly menus = inject(DropdownMenuService);

  /**
   * The defaults let the plain case be opened without arguments; a caller can ask for the loading
   * state or for another name.
   */
  protected openPhone(isLoading = false, name = 'Edit appointment'): void {
    this.follow(this.dialogs.openDialog(SamplePhoneDialogComponent, { isLoading, name }, sliding));
  }

  /**
   * The same component as in openPhone(), with other options and an empty object, so neither
   * isLoading nor a name is passed.
   */
  protected openCentred(): void {
    this.follow(this.dialogs.openDialog(SamplePhoneDialogComponent, {}, centred('md', ModalStyleEnum.style1, true)));
  }

  protected openDesktop(isLoading = false, name = 'Edit Client'): void {
    const options = centred('lg', ModalStyleEnum.style2);
    this.follow(this.dialogs.openDialog(SampleDesktopDialogComponent, { isLoading, name }, options));
  }

  protected confirm(): void {
    this.follow(this.confirmation.open());
  }

  protected confirmTyped(): void {
    // Just the name goes through escapeMarkup: the strong tags belong to the label and have to
    // remain markup, while the tags within the name must be shown as text.
    const label = `Are you sure you want to delete <strong>${escapeMarkup(longName)}</strong>?`;
    this.follow(this.confirmation.setTitle('Delete client').setLabel(label).open());
  }

  /** "Later" succeeds, "Now" fails. */
  protected confirmWork(): void {
    // Resolves with undefined after half a second, which leaves time to see the dialog while its
    // work is running.
    const wait = () => new Promise((resolve) => setTimeout(resolve, 500));
    // "Now" waits and then rejects with an error, "Later" gets the wait itself. Everything is set
    // before open() is called.
    const work = this.confirmation
      .setButtonsPosition('column')
      .setConfirmButtonLabel('Now')
      .setConfirmButtonEvent(() => wait().then(() => Promise.reject(new Error('refused'))))
      .setCloseButtonLabel('Later')
      .setCloseButtonEvent(wait);
    this.follow(work.open());
  }

  protected async openSheet(): Promise<void> {
    await this.sheets.create([
      { type: 'item', title: 'Day view - Sofia', icon: IconsEnum.calendar, isVisible: true },
      { type: 'item', title: 'Hidden', isVisible: false },
      { type: 'item', title: 'Ask', icon: IconsEnum.help, isVisible: true, action: () => this.confirm() },
      { type: 'item', title: 'Delete', icon: IconsEnum.delete, color: 'danger', isVisible: true },
    ]);
    this.sheets.setTitle('Choose option');
    this.sheets.open();
  }

  /**
   * With a pointer event the menu is created from that event and the anchor goes in as the third
   * argument. Without one the anchor is the second argument and the menu is centred.
   */
  protected async openMenu(anchor: HTMLElement, pointer?: MouseEvent): Promise<void> {
    if (pointer) await this.menus.create(this.menuItems, null, anchor, pointer);
    else await this.menus.create(this.menuItems, anchor, null, null, 'center');
    this.menus.open();
  }

  /**
   * A getter, so each opening gets fresh entries and no menu can change those of the next.
   */
  private get menuItems(): DropdownMenuEntry[] {
    // Basic entry that reports its own title. Where it is spread below, the overrides must come
    // after the spread, or "Ask" would report its title instead of opening the confirmation.
    const entry = (title: string): DropdownMenuEntry => ({
      title,
      isVisible: true,
      action: () => this.outcome.set(title),
    });
    return [
      { title: 'Quick jump', isVisible: true, children: [entry('Day view - Sofia'), entry('Week view - Sofia')] },
      { ...entry('Hidden'), isVisible: false },
      {
        title: 'Copy to',
        icon: IconsEnum.DesktopCopy,
        isVisible: true,
        dropdown: [entry('Monday'), entry('Tuesday')],
      },
      { ...entry('Ask'), action: () => this.confirm() },
      { ...entry('Delete client'), icon: IconsEnum.delete, color: 'danger' },
    ];
  }

  /**
   * Takes both endings in one then(), so a dismissal is shown and does not become an unhandled
   * rejection. A result without a value reads "closed with undefined", an error "dismissed with
   * Error: refused".
   */
  private follow(result: Promise<unknown>): void {
    result.then(
      (value) => this.outcome.set(`closed with ${String(value)}`),
      (reason) => this.outcome.set(`dismissed with ${String(reason)}`),
    );
  }
}
