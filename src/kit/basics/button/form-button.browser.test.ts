/*
 * Measures in a real layout that a small link takes hits beyond its drawn height.
 */
import { TestBed } from '@angular/core/testing';
import { FormButtonComponent } from './form-button.component';

describe('FormButtonComponent', () => {
  it('can be hit in a height of 24 px as a link in small letters', async () => {
    const fixture = TestBed.createComponent(FormButtonComponent);
    fixture.componentRef.setInput('type', 'anchor');
    fixture.componentRef.setInput('size', 'small');
    fixture.componentRef.setInput('ariaLabel', 'Show');
    const element = fixture.nativeElement as HTMLElement;
    // Keeps the probed points inside the viewport, outside which `elementFromPoint` finds nothing.
    element.style.margin = '40px';
    document.body.append(element);
    await fixture.whenStable();

    const link = element.querySelector('button')!;
    link.append('Show');
    const { left, top, height } = link.getBoundingClientRect();
    const middle = top + height / 2;
    expect(height).toBeLessThan(24);
    // The probes span 22 px: on a link 20 px high, the outer two lie 1 px outside its box.
    expect([-11, 0, 11].map((way) => document.elementFromPoint(left + 5, middle + way))).toEqual([link, link, link]);
  });
});
