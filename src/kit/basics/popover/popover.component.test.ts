/*
 * Runs the same scenario at a phone's and a desktop's width: the popover sits in a host that
 * stands for a clickable row, its trigger gets mouse events, and both the bubble's text and the
 * row's click listener are watched.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PopoverComponent } from './popover.component';

@Component({
  imports: [PopoverComponent],
  template: '<vn-popover [showOnHover]="true">Trusted client</vn-popover>',
})
class RowComponent {}

describe('PopoverComponent', () => {
  const layouts: [name: string, width: number, opensOn: string][] = [
    ['phones, where nobody can hover', 390, 'click'],
    ['desktops', 1440, 'mouseenter'],
  ];
  for (const [name, width, opensOn] of layouts) {
    it(`opens on ${opensOn} on ${name}, and a click leaves the row around it alone`, async () => {
      // Must come before the component is created, which asks `isMobile()` only once, in a field.
      vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
      const fixture = TestBed.createComponent(RowComponent);
      const row = fixture.nativeElement as HTMLElement;
      const openRow = vi.fn();
      row.addEventListener('click', openRow);
      await fixture.whenStable();
      const trigger = row.querySelector('button')!;
      const does = async (event: string) => {
        // As in browsers, `mouseenter` does not bubble but a click does; otherwise the row could
        // never hear it and the last check would prove nothing.
        trigger.dispatchEvent(new MouseEvent(event, { bubbles: event === 'click' }));
        await fixture.whenStable();
        // Searched in the whole document, because the bubble hangs on the body; undefined means
        // that none is open.
        return document.querySelector('.vn-popover')?.textContent.trim();
      };

      if (opensOn === 'click') expect(await does('mouseenter')).toBeUndefined();
      expect(await does(opensOn)).toBe('Trusted client');
      await does('click');
      expect(openRow).not.toHaveBeenCalled();
    });
  }
});
