/*
 * Drives a small menu of two actions through opening, arrow keys and choice, as a keyboard user
 * would. The host component records the chosen action, while a listener on its element stands for
 * the row that must not open.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TableMenuComponent } from './table-menu.component';
import { TableMenuItemComponent } from './table-menu-item.component';

@Component({
  imports: [TableMenuComponent, TableMenuItemComponent],
  template: `
    <vn-table-menu>
      <vn-table-menu-item (click)="chosen = 'view'">View client</vn-table-menu-item>
      <vn-table-menu-item (click)="chosen = 'edit'">Edit client</vn-table-menu-item>
    </vn-table-menu>
  `,
})
class RowComponent {
  chosen = '';
}

describe('TableMenuComponent', () => {
  it('is used by keyboard alone, and never opens the row around it', async () => {
    const fixture = TestBed.createComponent(RowComponent);
    const row = fixture.nativeElement as HTMLElement;
    // Only elements in the document can take focus, and the whole test reads
    // document.activeElement.
    document.body.append(row);
    const openRow = vi.fn();
    row.addEventListener('click', openRow);
    await fixture.whenStable();
    const focused = () => document.activeElement as HTMLElement;
    const button = row.querySelector('button')!;

    button.click();
    await fixture.whenStable();
    expect(focused().textContent).toBe('View client');
    // With two items, the second step down wraps to the first and the third reaches 'Edit client',
    // which is then chosen.
    for (const expected of ['Edit client', 'View client', 'Edit client']) {
      focused().dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true }));
      expect(focused().textContent).toBe(expected);
    }
    focused().click();
    await fixture.whenStable();

    expect(fixture.componentInstance.chosen).toBe('edit');
    // Closing gives the focus back to the button, so the keyboard user goes on from there.
    expect(focused()).toBe(button);
    expect(openRow).not.toHaveBeenCalled();
  });
});
