/*
 * Checks that a search list shows the answer to the newest keyword even when the answer to an
 * older one arrives later. The host component gives the list a loader that returns a fresh Subject
 * per call, so the test itself decides when and in which order the answers come.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Subject } from 'rxjs';
import type { RecordLike } from '../../kit/inputs/compare-values';
import type { Answer } from '../selects/record-select';
import { FormSearchListComponent } from './form-search-list.component';

@Component({
  imports: [FormSearchListComponent, ReactiveFormsModule],
  template: `<form [formGroup]="form">
    <vn-form-search-list controlName="place" type="radio" [forceLoad]="true" [loadOptions]="load" [addOption]="add" />
  </form>`,
})
class ScreenComponent {
  readonly form = new FormGroup({ place: new FormControl<unknown>(null) });
  readonly answers = new Map<string, Subject<Answer<RecordLike>>>();
  readonly load = (keyword: string) => {
    const answer = new Subject<Answer<RecordLike>>();
    // Kept by keyword, so that the test can answer '' and 'west' separately. A second question
    // with the same keyword would replace the first subject.
    this.answers.set(keyword, answer);
    return answer;
  };
  readonly add = () => Promise.resolve();
}

describe('a search list', () => {
  // Real timers come back even if an expectation fails, so fake time does not leak into later
  // tests.
  afterEach(() => vi.useRealTimers());

  it('offers what the newest words have found, whichever answer comes last', async () => {
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(ScreenComponent);
    fixture.detectChanges();
    const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    field.dispatchEvent(new Event('focus'));
    field.value = 'west';
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new Event('keyup'));
    // The subject for 'west' has to exist after these 600 ms, because the next lines answer it.
    await vi.advanceTimersByTimeAsync(600);

    const { answers } = fixture.componentInstance;
    const answer = (name: string) => ({ data: [{ id: name, attributes: { name } }], loaded: true });
    answers.get('west')!.next(answer('West'));
    // The empty keyword is answered last on purpose: its 'East' must not push out 'West'.
    answers.get('')!.next(answer('East'));
    fixture.detectChanges();
    const options = (fixture.nativeElement as HTMLElement).querySelectorAll('.option');
    expect([...options].map(({ textContent }) => textContent.trim())).toEqual(['West']);
  });
});
