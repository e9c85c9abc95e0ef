/*
 * Runs the category picker inside a real form, with a replaced session and a test server, and
 * looks at both the labels on the screen and the ids in the form. `open` prepares everything and
 * returns small helpers, so each test reads as a series of presses and results.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CurrentSession } from '../../../core/session/current-session';
import { ServiceCategoriesService } from '../../../records/services/service-category';
import { startServices } from '../../../testing/records';
import { FormSearchCategoryComponent } from './form-search-category.component';

@Component({
  imports: [FormSearchCategoryComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-search-category formArrayName="categories" [quickSelect]="true">Select category</vn-form-search-category>
  </form>`,
})
class ScreenComponent {
  /**
   * Each entry is a group with one `resource` control; `open` fills this shape and `held` reads it
   * back.
   */
  readonly form = new FormGroup({ categories: new FormArray<FormGroup<{ resource: FormControl }>>([]) });
}

describe('the few categories of a service', () => {
  const open = async (active: string[], held: string[] = []) => {
    // The picker loads nothing without a business, so the session has to offer one.
    TestBed.configureTestingModule({
      providers: [{ provide: CurrentSession, useValue: { business: () => ({ id: '2' }) } }],
    });
    const server = startServices();
    const fixture = TestBed.createComponent(ScreenComponent);
    const { categories } = fixture.componentInstance.form.controls;
    // The held categories are put into the form before the first rendering, so the picker starts
    // with them. They are marked inactive and are not part of the server's answer.
    for (const id of held) {
      const category = Object.assign(TestBed.inject(ServiceCategoriesService).new(), { id });
      Object.assign(category.attributes, { name: id, active: false });
      categories.push(new FormGroup({ resource: new FormControl(category) }));
    }
    await fixture.whenStable();
    const data = active.map((id) => ({ type: 'service-categories', id, attributes: { name: id } }));
    // The request exists only once the component has been initialised, which is why the fixture is
    // awaited before this.
    server.next(server.requests()[0]!).flush({ data });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      texts: () => [...element.querySelectorAll('label')].map(({ textContent }) => textContent.trim()),
      held: () => categories.getRawValue().map(({ resource }) => (resource as { id: string }).id),
      press: async (index: number) => {
        element.querySelectorAll('input')[index]!.click();
        await fixture.whenStable();
      },
    };
  };

  it('are ticks, where an inactive one that was taken away can be put back', async () => {
    const { texts, held, press } = await open(['Hair', 'Nails'], ['Old']);
    expect(texts()).toEqual(['Hair', 'Nails', 'Old - Inactive']);
    await press(0);
    // 'Hair' was ticked after 'Old' was already held, yet it comes first, because the form follows
    // the order of the list.
    expect(held()).toEqual(['Hair', 'Old']);
    await press(2);
    // Unticking 'Old' empties its place in the form but leaves its row, so there are still three
    // labels.
    expect([texts().length, held()]).toEqual([3, ['Hair']]);
    await press(2);
    expect(held()).toEqual(['Hair', 'Old']);
  });

  it('fill an empty form where there is only one, and make room for the search from the sixth on', async () => {
    expect((await open(['Hair'])).held()).toEqual(['Hair']);
    // Angular refuses to configure a test module that is already in use, so the second `open`
    // needs a reset.
    TestBed.resetTestingModule();
    // Six categories exceed the limit of five, so no tick labels are drawn.
    expect((await open(['1', '2', '3', '4', '5', '6'])).texts()).toEqual([]);
  });
});
