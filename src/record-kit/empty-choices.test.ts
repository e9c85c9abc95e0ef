/*
 * Puts four kinds of choices into one form and checks that none of them claims to be empty while
 * its request is still open. The same texts are looked for twice, before and after the server has
 * answered with empty lists.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CurrentSession } from '../core/session/current-session';
import type { SelectionRow } from '../kit/inputs/selection-row';
import { startServices } from '../testing/records';
import { FormCheckboxLocationListComponent } from './checkbox-lists/form-checkbox-location-list.component';
import { FormCheckboxResourceListComponent } from './checkbox-lists/form-checkbox-resource-list.component';
import { FormPaymentMethodsRadioBoxComponent } from './payment-methods-radio-box/form-payment-methods-radio-box.component';
import { FormSearchCategoryComponent } from './searches/category/form-search-category.component';

@Component({
  imports: [
    FormCheckboxLocationListComponent,
    FormCheckboxResourceListComponent,
    FormPaymentMethodsRadioBoxComponent,
    FormSearchCategoryComponent,
    ReactiveFormsModule,
  ],
  template: `<form [formGroup]="form">
    <vn-form-payment-methods-radio-box formControlName="method" />
    <vn-form-search-category formArrayName="categories" [quickSelect]="true" />
    <vn-form-checkbox-location-list formArrayName="locations" />
    <vn-form-checkbox-resource-list formArrayName="resources" />
  </form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({
    method: new FormControl(null),
    categories: new FormArray<FormGroup<{ resource: FormControl }>>([]),
    locations: new FormArray<SelectionRow>([]),
    resources: new FormArray<SelectionRow>([]),
  });
}

it('choices say that there is nothing, and offer to add something, only once the server has said so', async () => {
  // The lists need a business in the session, as they send no request without one.
  TestBed.configureTestingModule({
    providers: [{ provide: CurrentSession, useValue: { business: () => ({ id: '2' }) } }],
  });
  const server = startServices();
  const fixture = TestBed.createComponent(ScreenComponent);
  // Collects the known messages in the order in which they stand on the page. A match without a
  // hit gives null, which becomes an empty array so that both checks can compare lists.
  const said = async () => {
    await fixture.whenStable();
    const { textContent } = fixture.nativeElement as HTMLElement;
    return textContent.match(/You have no payment methods|No categories|Add category|No locations|Add new/g) ?? [];
  };
  // The requests are out but unanswered, so a message here would tell the user something nobody
  // knows yet.
  expect(await said()).toEqual([]);
  // Each open request gets an empty list, whichever control has sent it.
  for (const request of server.requests()) server.next(request).flush({ data: [] });
  // The order follows the template: payment methods, categories, locations and, with its offer to
  // add one, the list of resources.
  expect(await said()).toEqual([
    'You have no payment methods',
    'No categories',
    'Add category',
    'No locations',
    'Add new',
  ]);
});
