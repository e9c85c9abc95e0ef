/*
 * Follows one component through a text at the limit, one just over it and a press on its button,
 * while a listener on the host stands for the row.
 */
import { TestBed } from '@angular/core/testing';
import { SeeMoreComponent } from './see-more.component';

describe('SeeMoreComponent', () => {
  it('shortens only what is longer than 50 characters, and shows the rest without opening the row around it', async () => {
    const fixture = TestBed.createComponent(SeeMoreComponent);
    const row = fixture.nativeElement as HTMLElement;
    const openRow = vi.fn();
    row.addEventListener('click', openRow);
    const shown = async () => {
      await fixture.whenStable();
      return row.textContent.trim();
    };
    fixture.componentRef.setInput('text', 'a'.repeat(50));
    expect(await shown()).toBe('a'.repeat(50));

    // One character over the limit: the first 50 stay, followed by three dots.
    fixture.componentRef.setInput('text', 'a'.repeat(51));
    expect(await shown()).toBe(`${'a'.repeat(50)}...`);
    row.querySelector('button')!.click();
    expect(await shown()).toBe('a'.repeat(51));
    expect(openRow).not.toHaveBeenCalled();
  });
});
