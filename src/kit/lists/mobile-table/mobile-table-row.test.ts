/*
 * Checks which status classes a row takes from a record's attributes, and that a click on its
 * button reaches the screen. The host component keeps the record and the disabled flag in signals.
 * `show` sets the record, waits for rendering and returns the row's element.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileTableRowComponent } from './mobile-table-row.component';
import { MobileTableComponent } from './mobile-table.component';

@Component({
  imports: [MobileTableComponent, MobileTableRowComponent],
  template: `
    <vn-mobile-table>
      <vn-mobile-table-row clickable [resourceStatus]="client()" [disabled]="isDisabled()" (click)="opened = true" />
    </vn-mobile-table>
  `,
})
class ClientsComponent {
  readonly client = signal({ attributes: {} });
  readonly isDisabled = signal(false);
  opened = false;
}

describe('MobileTableRowComponent', () => {
  const show = async (attributes: object) => {
    const fixture = TestBed.createComponent(ClientsComponent);
    fixture.componentInstance.client.set({ attributes });
    await fixture.whenStable();
    const row = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('vn-mobile-table-row')!;
    return { fixture, row };
  };
  /** What a record reads where the server said nothing. */
  const declared = { active: false, accept_online_appointments: false };

  // A record that is only visible turns not active once it carries a refusal itself, while
  // `active: true` stays active beside 'blocked'.
  it.each([
    ['active', { active: true, accept_online_appointments: true }, 'status-active'],
    ['visible', { visible: true }, 'status-active'],
    ['not active', { active: false }, 'status-not-active'],
    ['deleted', { active: true, deleted_at: '2026-01-05', accept_online_appointments: false }, 'status-deleted'],
    ['blocked', { active: true, accept_online_appointments: false }, 'blocked status-active'],
    ['blocked and not active', { visible: true, accept_online_appointments: false }, 'blocked status-not-active'],
    ['active, when nothing was said about blocking', { active: true }, 'status-active'],
  ])('marks a record that is %s', async (_state, delivered, marks) => {
    // Defaults go on the prototype and delivered values on the object itself, because the row
    // counts a refusal only where `Object.hasOwn` finds it. In one flat object the default would
    // block `{ visible: true }`.
    const { row } = await show(Object.assign(Object.create(declared) as object, delivered));
    const shown = [...row.classList].filter((name) => name.startsWith('status-') || name === 'blocked');

    // Sorting puts 'blocked' before 'status-', and comparing the whole string also catches a
    // 'blocked' that should not be there.
    expect(shown.sort().join(' ')).toBe(marks);
  });

  it('opens with its button, unless it is disabled', async () => {
    const { fixture, row } = await show({});
    const press = async (isDisabled: boolean) => {
      fixture.componentInstance.isDisabled.set(isDisabled);
      await fixture.whenStable();
      row.querySelector('button')!.click();
      return fixture.componentInstance.opened;
    };
    // `opened` is never set back to false, so the disabled press has to come first.
    expect(await press(true)).toBe(false);
    expect(await press(false)).toBe(true);
  });
});
