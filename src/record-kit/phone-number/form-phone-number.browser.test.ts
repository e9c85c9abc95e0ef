import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Subject } from 'rxjs';
import { userEvent } from 'vitest/browser';
import { CountriesService, Country } from '../../records/country';
import { CurrentSession } from '../../core/session/current-session';
import { FormPhoneNumberComponent } from './form-phone-number.component';

@Component({
  imports: [FormPhoneNumberComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-phone-number formControlName="phone" formControlNameSelect="phone_country" label="Phone" />
  </form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({
    phone: new FormControl(''),
    phone_country: new FormControl<{ id: string } | null>(null),
  });
}

const countries = [
  ['bg', '359'],
  ['ca', '1'],
  ['us', '1'],
  ['bs', '1242'],
].map(([id, phone_code]) => Object.assign(new Country(), { id, attributes: { name: id, iso: id, phone_code } }));

describe('a phone number', () => {
  const open = async ({ phone = '', country = '', business = 'bg' } = {}) => {
    const phoneCountry = { data: { id: business } };
    const answer = new Subject<{ data: Country[] }>();
    TestBed.configureTestingModule({
      providers: [
        { provide: CountriesService, useValue: { all: () => answer } },
        {
          provide: CurrentSession,
          useValue: { business: () => (business ? { relationships: { phoneCountry } } : null) },
        },
      ],
    });
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form } = fixture.componentInstance;
    form.setValue({ phone, phone_country: country ? { id: country } : null });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const field = element.querySelector('input')!;
    return {
      form,
      answer: () => {
        answer.next({ data: countries });
        answer.complete();
      },
      fail: () => {
        answer.next({ data: [] });
        answer.error(new Error('no network'));
      },
      held: () => [form.value.phone_country?.id, form.value.phone],
      paste: async (text: string) => {
        await fixture.whenStable();
        field.focus();
        field.select();
        document.execCommand('insertText', false, text);
        // The browser names a paste otherwise than a key.
        field.value = text;
        field.dispatchEvent(new InputEvent('input', { inputType: 'insertFromPaste' }));
      },
      type: async (keys: string) => {
        field.focus();
        await userEvent.keyboard(keys);
      },
      shownNumber: () => field.value,
      choose: async (name: string) => {
        await fixture.whenStable();
        const select = element.querySelector('select')!;
        await userEvent.selectOptions(
          select,
          [...select.options].find(({ text }) => text.includes(name))!,
        );
      },
      shownCountry: async () => {
        await fixture.whenStable();
        return element.querySelector('select')!.selectedOptions[0]?.text.replace(/\W+.*/su, '');
      },
    };
  };

  const pasted: [text: string, country: string, number: string][] = [
    ['(088) 555-01 01', 'us', '885550101'],
    ['+359 (88) 555 01 01', 'bg', '885550101'],
    ['00359 88 555 01 01', 'bg', '885550101'],
    ['+1 202 555 0101', 'us', '2025550101'],
    ['+1 242 555 0101', 'us', '2425550101'],
    ['+999 123', 'us', '999123'],
  ];
  for (const [text, country, number] of pasted) {
    it(`reads a pasted ${text} as ${number} in ${country}, where us was chosen`, async () => {
      const { answer, held, paste } = await open({ country: 'us' });
      answer();
      await paste(text);

      expect(held()).toEqual([country, number]);
    });
  }

  const typed: [keys: string, country: string, whileTyping: string, number: string][] = [
    ['0888123456', 'bg', '888123456', '888123456'],
    ['888123456', 'bg', '888123456', '888123456'],
    ['00359888123456', 'us', '00359888123456', '888123456'],
  ];
  for (const [keys, country, whileTyping, number] of typed) {
    it(`reads ${keys} typed beside ${country} as ${number} in bg`, async () => {
      const { answer, form, held, shownNumber, type } = await open({ country });
      answer();
      await type(keys);
      expect([form.value.phone, shownNumber()]).toEqual([whileTyping, keys]);

      await type('{Tab}');
      expect([...held(), shownNumber()]).toEqual(['bg', number, number]);
    });
  }

  it('leaves a stored 0 alone until the number or its country is changed', async () => {
    const { answer, choose, held, type } = await open({ phone: '0888123', country: 'us' });
    answer();
    await type('{Tab}');
    expect(held()).toEqual(['us', '0888123']);

    await choose('bg');
    expect(held()).toEqual(['bg', '888123']);
  });

  it('takes digits only, and no more than twenty', async () => {
    const { answer, form, type } = await open();
    answer();
    await type('12a3-45678901234567890{ArrowLeft}99');

    expect([form.value.phone, form.valid]).toEqual(['12345678901234567890', true]);
  });

  it('keeps a stored number with a blank, and says that it is wrong until it is corrected', async () => {
    const { form, type } = await open({ phone: '88 555' });
    expect([form.value.phone, form.controls.phone.errors]).toEqual(['88 555', { pattern: true }]);

    await type('{End}1');
    expect([form.value.phone, form.valid]).toEqual(['885551', true]);
  });

  it('takes the country of the business for a new number only, and never before the whole list is there', async () => {
    const empty = await open();
    empty.fail();
    expect(empty.held()).toEqual([undefined, '']);
    TestBed.resetTestingModule();

    const created = await open();
    created.answer();
    expect(created.held()).toEqual(['bg', '']);
    TestBed.resetTestingModule();

    const edited = await open({ phone: '5550101', country: 'us' });
    edited.answer();
    expect(edited.held()).toEqual(['us', '5550101']);
    TestBed.resetTestingModule();

    const signingUp = await open({ business: '' });
    signingUp.answer();
    expect(signingUp.held()).toEqual([undefined, '']);
  });
});
