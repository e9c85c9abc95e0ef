/*
 * Checks where the phone header puts projected elements, and that a header button insists on a
 * side. The first test compares the order in the DOM, the second the error thrown on
 * initialisation.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileHeaderButtonComponent } from './mobile-header-button.component';
import { MobileHeaderComponent } from './mobile-header.component';

/**
 * The template names right, unmarked and left in that order, so the expected order can come only
 * from the header's own slots.
 */
@Component({
  imports: [MobileHeaderButtonComponent, MobileHeaderComponent],
  template: `
    <vn-mobile-header title="Clients">
      <vn-mobile-header-button right ariaLabel="Filters" />
      <em>Draft</em>
      <vn-mobile-header-button left ariaLabel="Close" />
    </vn-mobile-header>
  `,
})
class ScreenComponent {}

describe('MobileHeaderComponent', () => {
  it('orders back button, left, unmarked and right elements around the title', async () => {
    const fixture = TestBed.createComponent(ScreenComponent);
    await fixture.whenStable();
    const parts = (fixture.nativeElement as HTMLElement).querySelectorAll('button, em, h1');
    // Buttons are told by their aria-label, the other elements by their text.
    expect(Array.from(parts, (part) => part.getAttribute('aria-label') ?? part.textContent)).toEqual([
      'Back',
      'Close',
      'Draft',
      'Clients',
      'Filters',
    ]);
  });

  it('refuses a header button without a side', () => {
    const fixture = TestBed.createComponent(MobileHeaderButtonComponent);
    // Creating the component does not throw yet: ngOnInit runs with the first change detection.
    expect(() => fixture.detectChanges()).toThrow('Mobile header button position is not set! (left/right)');
  });
});
