import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgbDropdown, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { focusQuietly } from '../../kit/basics/popover/focus-quietly';
import { DialogStack } from '../../kit/dialogs/dialog-stack.service';

/** Lets the button inside `vn-form-button` say whether its menu is open, and take the focus back from it. */
@Directive({ selector: '[ngbDropdownToggle]' })
export class MenuButtonDirective {
  constructor() {
    const toggle = inject(NgbDropdownToggle);
    const dropdown = inject(NgbDropdown);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const button = host.querySelector('button');
      if (!button) return;
      toggle.nativeElement = button;
      button.setAttribute('aria-expanded', 'false');
    });
    const dialogs = inject(DialogStack);
    const close = () => dropdown.close();
    inject(DestroyRef).onDestroy(() => dialogs.removeMenu(close));
    dropdown.openChange.pipe(takeUntilDestroyed()).subscribe((isOpen) => {
      if (isOpen) dialogs.addMenu(close);
      else dialogs.removeMenu(close);
      const button = toggle.nativeElement;
      if (button !== host) button.setAttribute('aria-expanded', String(isOpen));
      // A chosen entry is hidden by now, or about to be: what it opens gives the focus back to the button.
      const { activeElement, body } = document;
      if (!isOpen && (activeElement === body || activeElement?.closest('.dropdown-menu'))) focusQuietly(button);
    });
  }
}
