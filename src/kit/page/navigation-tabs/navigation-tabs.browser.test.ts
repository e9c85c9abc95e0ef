/*
 * Checks the tabs against real layout and scrolling, since which tab is active depends on the
 * slider's measured width and scroll position. The host records each tabOnView event in a list.
 * One test taps labels, the other scrolls the content, and both compare the chosen label with that
 * list.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationTabsComponent } from './navigation-tabs.component';
import { NavigationTabsItemComponent } from './navigation-tabs-item.component';

@Component({
  imports: [NavigationTabsComponent, NavigationTabsItemComponent],
  template: `
    <div style="height: 300px; width: 320px">
      <vn-navigation-tabs>
        @for (name of names(); track name) {
          <vn-navigation-tabs-item [name]="name" (tabOnView)="seen.push(name)"
            >{{ name }} content</vn-navigation-tabs-item
          >
        }
      </vn-navigation-tabs>
    </div>
  `,
})
class ProfileComponent {
  readonly names = signal(['Appointments', 'Sales', 'Notes']);
  readonly seen: string[] = [];
}

describe('NavigationTabsComponent', () => {
  const open = async () => {
    const fixture = TestBed.createComponent(ProfileComponent);
    const element = fixture.nativeElement as HTMLElement;
    // Outside the document the slider would have no width and could not scroll.
    document.body.append(element);
    await fixture.whenStable();
    const slider = element.querySelector('.slider')!;
    const labels = element.querySelectorAll<HTMLElement>('[role=tab]');
    // Read anew at each call, because the selection moves during a test.
    const chosen = () => element.querySelector('[aria-selected=true]')?.textContent.trim();
    return { seen: fixture.componentInstance.seen, slider, labels, chosen };
  };

  it('tells each tab once when it is first seen, and none that only passes by', async () => {
    const { seen, slider, labels, chosen } = await open();
    expect(seen).toEqual(['Appointments']);

    labels[2]!.click();
    // One tab takes the box's 320 pixels and the gap of 12, so the third starts at 664. The slider
    // passes 'Sales' at 332 on its way, which must not count as seen.
    await vi.waitFor(() => expect(slider.scrollLeft).toBe(2 * (320 + 12)));
    expect([chosen(), seen]).toEqual(['Notes', ['Appointments', 'Notes']]);

    labels[0]!.click();
    await vi.waitFor(() => expect(slider.scrollLeft).toBe(0));
    // Returning to the first tab adds nothing, as it was told at the start.
    expect(seen).toEqual(['Appointments', 'Notes']);
  });

  it('follows a swipe of the content', async () => {
    const { seen, slider, chosen } = await open();
    // A scroll without a tap stands for the swipe: 332 / 332 gives tab 1.
    slider.scrollTo({ left: 320 + 12, behavior: 'instant' });
    await vi.waitFor(() => expect(chosen()).toBe('Sales'));
    expect(seen).toEqual(['Appointments', 'Sales']);
  });
});
