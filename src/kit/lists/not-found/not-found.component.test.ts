/*
 * Puts two blocks under the same list, one with listeners and one with neither listeners nor a
 * title for the unfiltered case. A single test takes both from a filled list to an empty one and
 * then to one emptied by filters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FilterService } from '../../filters/filter.service';
import { NotFoundComponent } from './not-found.component';

@Component({
  imports: [NotFoundComponent],
  template: `
    <vn-not-found [collection]="clients" (addEvent)="pressed.push('add')" (clearEvent)="pressed.push('clear')" />
    <vn-not-found notAddedTitle="" [collection]="clients" [showImages]="false" />
  `,
})
class ListComponent {
  readonly isEmpty = signal(false);
  /**
   * A signal is itself a function, so it can stand in for `showNotFound()`. `isEmpty` has to be
   * declared above, as fields are set in order.
   */
  readonly clients = { showNotFound: this.isEmpty };
  readonly pressed: string[] = [];
}

describe('NotFoundComponent', () => {
  it('offers the next step for the reason why the list is empty, where the screen has one', async () => {
    const count = signal(0);
    TestBed.configureTestingModule({ providers: [{ provide: FilterService, useValue: { count } }] });
    const fixture = TestBed.createComponent(ListComponent);
    const shown = async () => {
      await fixture.whenStable();
      const blocks = (fixture.nativeElement as HTMLElement).querySelectorAll('vn-not-found');
      // There is no button while the list is filled, hence the `?.`.
      blocks[0]!.querySelector('button')?.click();
      return Array.from(blocks, (block) => block.textContent.replace(/\s+/g, ' ').trim());
    };
    const { isEmpty, pressed } = fixture.componentInstance;

    expect(await shown()).toEqual(['', '']);
    isEmpty.set(true);
    expect(await shown()).toEqual(['No data has been added. You have to add one. Create new', '']);
    count.set(1);
    expect(await shown()).toEqual(['No data was found. Clear filters', 'No data was found.']);
    // `shown` ran three times, but the first run found no button to press.
    expect(pressed).toEqual(['add', 'clear']);
  });
});
