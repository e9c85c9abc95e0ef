/*
 * Mounts a select of locations or of cash registers in a small form and checks what it hides,
 * offers and writes into the control. The shared `open` helper does the whole round: it stubs the
 * session, sets the screen up, lets the select send its request, answers that with the given
 * places and reads the result from the DOM and the form. The steps depend on their order, since
 * the request goes out only once the screen has rendered. A second group checks the titles and the
 * order of the time zones, without a component.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CurrentSession } from '../../core/session/current-session';
import { startServices } from '../../testing/records';
import { FormSelectCashRegisterComponent } from './form-select-cash-register.component';
import { FormSelectLocationComponent } from './form-select-location.component';
import { describeZone, timeZones } from '../../kit/inputs/select/time-zones';

@Component({
  imports: [FormSelectCashRegisterComponent, FormSelectLocationComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    @if (isRegister) {
      <vn-form-select-cash-register formControlName="choice" [optionValue]="getId" />
    } @else {
      <vn-form-select-location formControlName="choice" [autoFill]="autoFill()" />
    }
  </form>`,
})
class ScreenComponent {
  /**
   * Each instance copies this once, in the field below, so it has to be set before the component
   * is created.
   */
  static isRegister = false;
  readonly isRegister = ScreenComponent.isRegister;
  readonly autoFill = signal(true);
  readonly form = new FormGroup({ choice: new FormControl<unknown>(null) });
  /**
   * Makes the control hold a bare id instead of a whole record, which is the case the register
   * test needs.
   */
  readonly getId = (_index: number, { id }: { id: string }) => id;
}

describe('a select of records', () => {
  const open = async (value: unknown, places: string[], { isRegister = false, autoFill = true } = {}) => {
    TestBed.configureTestingModule({
      providers: [{ provide: CurrentSession, useValue: { business: () => ({ id: '2' }) } }],
    });
    const server = startServices();
    ScreenComponent.isRegister = isRegister;
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form, autoFill: fills } = fixture.componentInstance;
    fills.set(autoFill);
    // The value is in the form before the list arrives, so a held choice has to survive the later
    // answer.
    form.controls.choice.setValue(value);
    await fixture.whenStable();
    const type = isRegister ? 'cash-registers' : 'locations';
    // The 2 is the id of the stubbed business. Only locations add the filter on permissions, so
    // the expected address differs by type.
    const filters = `filter[active]=1&filter[business_id]=2${isRegister ? '' : '&filter[with_permissions]=0'}`;
    server
      .next(`GET v1/${type}?${filters}&page[size]=999`)
      .flush({ data: places.map((id) => ({ type, id, attributes: { name: `Place ${id}` } })) });
    // The answer changes signals, and the DOM and the control are read only after these have
    // settled.
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const select = element.querySelector('select')!;
    return {
      // A record gives its id, while a bare id or null has no `id` to give and comes back as it
      // is: both { id: '1' } and '1' read as '1'.
      value: () => (form.controls.choice.value as { id: string } | null)?.id ?? form.controls.choice.value,
      reset: async () => {
        form.reset();
        await fixture.whenStable();
      },
      isHidden: !!element.querySelector('[hidden]'),
      texts: [...select.options].map(({ text }) => text.trim()),
      shown: select.selectedOptions[0]?.text.trim(),
    };
  };

  it('hides the question and answers it where there is only one location, after a reset too', async () => {
    const select = await open(null, ['1']);
    expect([select.isHidden, select.value()]).toEqual([true, '1']);
    await select.reset();
    expect(select.value()).toBe('1');
  });

  it('answers nothing where the form wants no answer', async () => {
    const select = await open(null, ['1'], { autoFill: false });
    expect([select.isHidden, select.value()]).toEqual([true, null]);
  });

  // One listed place and the held one make two options, so the question shows again, with the held
  // record after the listed ones.
  it('still offers a location that the form holds and the list lacks', async () => {
    const select = await open({ id: '9', attributes: { name: 'Closed' } }, ['1']);
    expect([select.isHidden, select.texts, select.shown]).toEqual([false, ['Place 1', 'Closed'], 'Closed']);
  });

  // The bare id stands in for its record and serves as its name too, hence the option '9'.
  it('shows an id from the address as it is when the register is no longer active', async () => {
    const select = await open('9', ['1'], { isRegister: true });
    expect([select.texts, select.shown, select.value()]).toEqual([['Place 1', '9'], '9', '9']);
  });
});

describe('the time zones', () => {
  // Auckland has its summer in January, at +13, so taking the January offset for every zone would
  // fail here.
  it('read with their winter time, from west to east, in either half of the world', () => {
    expect(['Europe/Sofia', 'Pacific/Auckland', 'America/New_York'].map((code) => describeZone(code).title)).toEqual([
      '(GMT+02:00) Sofia',
      '(GMT+12:00) Auckland',
      '(GMT-05:00) New York',
    ]);
    const titles = timeZones().map(({ title }) => title);
    expect(titles.length).toBeGreaterThan(250);
    expect(titles.indexOf('(GMT-05:00) New York')).toBeLessThan(titles.indexOf('(GMT+02:00) Sofia'));
  });
});
