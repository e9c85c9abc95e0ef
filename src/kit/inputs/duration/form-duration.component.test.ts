/*
 * Drives the two lists of a duration through a real form control and compares what they show with
 * the minutes that the control holds. The open() helper sets the value before the first render;
 * shown() and choose() wait for a stable screen before they touch the lists, because options and
 * selection follow from rendering.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { FormDurationComponent } from './form-duration.component';

@Component({
  imports: [FormDurationComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form"><vn-form-duration formControlName="duration" /></form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({ duration: new FormControl<number | null>(null) });
}

describe('a duration', () => {
  const open = async (minutes: number | null) => {
    const fixture = TestBed.createComponent(ScreenComponent);
    const { duration } = fixture.componentInstance.form.controls;
    duration.setValue(minutes);
    await fixture.whenStable();
    const selects = [...(fixture.nativeElement as HTMLElement).querySelectorAll('select')];
    return {
      duration,
      text: () => (fixture.nativeElement as HTMLElement).textContent,
      shown: async () => {
        await fixture.whenStable();
        return selects.map((select) => select.selectedOptions[0]?.text.trim()).join(' ');
      },
      choose: async (text: string) => {
        await fixture.whenStable();
        // Both lists are searched, and the unit in the text decides which one answers: "2h" is
        // found among the hours, "60min" among the minutes.
        for (const select of selects) {
          const option = [...select.options].find((candidate) => candidate.text.trim() === text);
          if (!option) continue;
          select.selectedIndex = option.index;
          // Setting selectedIndex from code fires no event, so the change has to be sent by hand.
          select.dispatchEvent(new Event('change'));
        }
      },
    };
  };

  // 67 needs an extra option for 7 minutes, and 1500 one for 25 hours, whose unit is "hour"
  // instead of "h". 1440 is the one total that shows as 60 minutes.
  const splits: [minutes: number | null, shown: string][] = [
    [null, '0h 30min'],
    [0, '0h 0min'],
    [90, '1h 30min'],
    [67, '1h 7min'],
    [1440, '23h 60min'],
    [1500, '25hour 0min'],
  ];
  for (const [minutes, shown] of splits) {
    it(`of ${minutes} minutes shows ${shown} and stays as it is`, async () => {
      const { duration, shown: read } = await open(minutes);

      expect(await read()).toBe(shown);
      // Showing a value must not write it back: null stays null although the lists show half an
      // hour.
      expect(duration.value).toBe(minutes);
    });
  }

  it('turns 60 minutes into the next hour, and keeps the whole day', async () => {
    const { duration, shown, choose } = await open(null);
    await choose('2h');
    await choose('60min');
    // 2 hours and 60 minutes make 180, which the control hands back to the lists as 3 hours and 0
    // minutes.
    expect([duration.value, await shown()]).toEqual([180, '3h 0min']);

    await choose('23h');
    await choose('60min');
    expect([duration.value, await shown()]).toEqual([1440, '23h 60min']);
  });

  it('says what is wrong with it', async () => {
    const { duration, shown, text } = await open(0);
    duration.addValidators(Validators.min(1));
    // Adding a rule does not run it. The message also needs the touched mark that comes next.
    duration.updateValueAndValidity();
    duration.markAsTouched();
    await shown();

    expect(text()).toContain('Invalid minimum value');
  });

  it('follows values that the form sets without an event', async () => {
    const { duration, shown } = await open(90);
    // Without an event the control still calls writeValue(), so the lists move although
    // valueChanges stays silent.
    duration.setValue(45, { emitEvent: false });

    expect(await shown()).toBe('0h 45min');
  });
});
