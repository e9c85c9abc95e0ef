/*
 * Opens a dropdown of row actions and keeps the keyboard focus with it. When the dropdown opens or
 * closes, follow registers or removes its closer in DialogStack and moves the focus into the menu
 * or back to the button. While it is open, step moves the focus among the items, which are looked
 * up in the DOM at each use.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  viewChild,
} from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { DialogStack } from '../../dialogs/dialog-stack.service';
import { FormButtonComponent } from '../../basics/button/form-button.component';

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

/** The actions of a table row behind one button. Clicks in here never reach the row. */
@Component({
  selector: 'vn-table-menu',
  imports: [FormButtonComponent, NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  templateUrl: './table-menu.component.html',
  styleUrl: './table-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': '$event.stopPropagation()' },
})
export class TableMenuComponent {
  protected readonly icons = IconsEnum;
  private readonly menu = viewChild.required<ElementRef<HTMLElement>>('menu');
  private readonly button = viewChild.required<FormButtonComponent, ElementRef<HTMLElement>>('button', {
    read: ElementRef,
  });
  private readonly dropdown = viewChild.required(NgbDropdown);
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogStack);
  /**
   * One function for the component's whole life, so that removeMenu is given the same reference
   * that addMenu got.
   */
  private readonly close = () => this.dropdown().close();

  constructor() {
    // A row can vanish while its menu is open; its closer must not outlive it.
    inject(DestroyRef).onDestroy(() => this.dialogs.removeMenu(this.close));
  }

  /** The open menu lies at the end of the page, far from its button for whoever uses the keyboard. */
  protected follow(isOpen: boolean): void {
    // The browser's back button closes it.
    if (isOpen) this.dialogs.addMenu(this.close);
    else this.dialogs.removeMenu(this.close);
    // The items take focus only once the open menu is rendered, and the injector is passed because
    // follow runs outside an injection context. On closing, the button gets the focus only if
    // nothing else has it, so a field that the user has clicked meanwhile keeps it.
    if (isOpen) afterNextRender(() => this.items()[0]?.focus(), { injector: this.injector });
    else if (document.activeElement === document.body) this.button().nativeElement.focus();
  }

  protected step(event: KeyboardEvent): void {
    // Other keys have no entry and keep what the browser does with them.
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    const items = this.items();
    const place = items.indexOf(document.activeElement as HTMLElement);
    // Of three items, down from the last gives 3 % 3 = 0, the first; up from the first gives -1,
    // which at() reads as the last.
    items.at((place + step) % items.length)?.focus();
  }

  private items(): HTMLElement[] {
    return Array.from(this.menu().nativeElement.querySelectorAll('[role=menuitem]'));
  }
}
