/*
 * Puts the month stepper into a small host that records each month asked for but does not move by
 * itself, so that asking and showing can be checked apart. The helpers press the arrows by their
 * accessible names and imitate a choice in the calendar field, event by event.
 */
import { Component, signal } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { MonthStepperComponent } from './month-stepper.component';

@Component({
  imports: [MonthStepperComponent],
  template: `<vn-month-stepper [month]="month()" (monthChosen)="wishes.push($event)" />`,
})
class ScheduleComponent {
  readonly month = signal('2026-12');
  /**
   * Collects what was emitted, in order; `month` changes only where a test sets it.
   */
  readonly wishes: string[] = [];
}

describe('MonthStepperComponent', () => {
  let fixture: ComponentFixture<ScheduleComponent>;
  let element: HTMLElement;
  beforeEach(async () => {
    fixture = TestBed.createComponent(ScheduleComponent);
    element = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
  });
  const press = (name: string) => element.querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click();
  const field = () => element.querySelector('input')!;
  const pick = (month: string) => {
    field().value = month;
    // In the order of WebKit.
    for (const event of ['input', 'blur', 'change']) field().dispatchEvent(new Event(event));
  };

  it('asks for the months around the shown one, and for one picked from the calendar', () => {
    press('Next month');
    press('Previous month');
    pick('2024-02');
    // Both arrows count from December 2026, as the host never took up the first wish; the step
    // forward also crosses the year.
    expect(fixture.componentInstance.wishes).toEqual(['2027-01', '2026-11', '2024-02']);
  });

  it('asks for nothing while the month is emptied or half typed', () => {
    // A field for months lets no such text in, but some browsers have only a field for texts.
    field().type = 'text';
    // Each text goes through the same three events as a real choice, so a single one let through
    // would show up in `wishes`.
    ['', '0002-03', 'May', '2024-1'].forEach(pick);
    expect(fixture.componentInstance.wishes).toEqual([]);
  });

  it('shows a refused month no longer than the field has the focus, and an accepted one at once', async () => {
    pick('2024-02');
    // The host has not accepted the choice, so `blur` has put the bound month back, and the title
    // never changed.
    expect([field().value, element.textContent]).toEqual(['2026-12', 'December 2026']);
    // Now the host gives the month back, and field and title both follow from this one signal.
    fixture.componentInstance.month.set('2024-02');
    await fixture.whenStable();
    expect([field().value, element.textContent]).toEqual(['2024-02', 'February 2024']);
  });
});
