/*
 * Checks how a loaded list of ticks treats its linked records, the answers of the server and the
 * changes of the user. A small list hands out a subject for each request, so a test decides when
 * an answer comes, whether it completes and whether it fails. What matters in most cases is what a
 * save would take, both before and after the rows exist. Some tests also ask the form service
 * whether the form is valid while an answer is still on its way.
 */
import { Component, input, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Subject } from 'rxjs';
import type { RecordLike } from '../../kit/inputs/compare-values';
import { FormService } from '../../kit/forms/form.service';
import { CurrentSession } from '../../core/session/current-session';
import { selectionRow, type SelectionRow } from '../../kit/inputs/selection-row';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';
import { LoadedCheckboxList, type RecordList } from './loaded-checkbox-list';

/**
 * One subject for each request, the newest last. The array is shared by all tests of the file.
 */
const answers: Subject<RecordList>[] = [];

@Component({
  selector: 'vn-sample-list',
  imports: [FormCheckboxListComponent],
  template: '<vn-form-checkbox-list />',
})
class SampleListComponent extends LoadedCheckboxList<RecordLike> {
  readonly selected = input<RecordList>({ data: [] });

  constructor() {
    super('sample');
  }

  /**
   * Opens the protected load to the tests, so that they can ask for a second answer.
   */
  reload(): void {
    this.load();
  }

  protected override request() {
    answers.push(new Subject());
    return answers.at(-1)!;
  }

  protected override getName(record: RecordLike): string {
    return `<i>${record.id}</i>`;
  }
}

@Component({
  imports: [ReactiveFormsModule, SampleListComponent],
  template: `<form [formGroup]="form"><vn-sample-list formArrayName="rows" [selected]="linked()" /></form>`,
})
class ScreenComponent {
  readonly list = viewChild.required(SampleListComponent);
  readonly linked = signal<RecordList>({ data: [{ id: 'b' }] });
  readonly form = new FormGroup({ rows: new FormArray<SelectionRow>([]) });
}

describe('a list of ticks that loads its records', () => {
  const records = ['a', 'b', 'c'].map((id) => ({ id }));

  const open = async () => {
    // Emptied for each test, so that the first entry is the request of this screen and not of an
    // earlier one.
    answers.length = 0;
    TestBed.configureTestingModule({
      providers: [{ provide: CurrentSession, useValue: { business: () => ({ id: '1' }) } }],
    });
    const fixture = TestBed.createComponent(ScreenComponent);
    const screen = fixture.componentInstance;
    const settled = () => fixture.whenStable();
    await settled();
    return {
      screen,
      settled,
      toSave: () =>
        screen
          .list()
          .getSelectedRecords()
          .map(({ id }) => id),
      answer: (data = records) => {
        // Completing matters as much as the value: the list takes only the last value, and that is
        // known once the source completes.
        answers.at(-1)!.next({ data });
        answers.at(-1)!.complete();
      },
      tick: (index: number, selected: boolean) =>
        screen.form.controls.rows.at(index).controls.selected.setValue(selected),
      text: () => (fixture.nativeElement as HTMLElement).textContent,
    };
  };

  it('leaves the linked records linked when the form is saved before the list has come, or without it', async () => {
    const { toSave } = await open();
    expect(toSave()).toEqual(['b']);

    // A value followed by an error counts as no answer. The value is held back until completion,
    // which never comes, so the linked record is still what gets saved.
    answers[0]!.next({ data: [] });
    answers[0]!.error(new Error('no network'));
    expect(toSave()).toEqual(['b']);
  });

  it('keeps a linked record that the list lacks until a tick is changed', async () => {
    const { screen, settled, toSave, answer, tick } = await open();
    screen.linked.set({ data: [{ id: 'b' }, { id: 'left' }] });
    await settled();
    answer();
    expect(toSave()).toEqual(['b', 'left']);
    // From the first change on, the rows alone decide. The record 'left' has no row, so it drops
    // out, while b stays through its tick.
    tick(0, true);
    expect(toSave()).toEqual(['a', 'b']);
  });

  it('keeps a tick that was taken from the linked records before all of them had come', async () => {
    const { screen, answer, tick, toSave } = await open();
    // Puts a row in place before the answer, so that there is something to untick. The answer must
    // then take b as unticked, though it is still among the linked records.
    screen.form.controls.rows.push(selectionRow({ id: 'b' }, 'b', true));
    tick(0, false);
    answer();
    expect(toSave()).toEqual([]);
  });

  it("is nobody's fault while it is on its way: a save waits for it", async () => {
    const { screen, answer } = await open();
    screen.linked.set({ data: [] });
    screen.form.controls.rows.addValidators((rows) => Validators.required(rows));
    screen.form.controls.rows.updateValueAndValidity();
    // Asked while the array is empty and therefore invalid. The promise has to wait for the
    // answer, whose single row then satisfies the validator.
    const saving = TestBed.inject(FormService).isValid(screen.form);
    answer(records.slice(0, 1));

    expect(await saving).toBe(true);
    screen.form.controls.rows.clear();
    // Nothing is on its way any more, so the empty array now counts as missing input.
    await expect(TestBed.inject(FormService).isValid(screen.form)).rejects.toBe(false);
  });

  it('lets a save go on, which says what is missing, when it fails', async () => {
    const { screen } = await open();
    screen.form.controls.rows.addValidators((rows) => Validators.required(rows));
    screen.form.controls.rows.updateValueAndValidity();
    const saving = TestBed.inject(FormService).isValid(screen.form);
    // A failure ends the waiting just as an answer does. No rows have come, so the validator
    // refuses the form.
    answers[0]!.error(new Error('no network'));

    await expect(saving).rejects.toBe(false);
  });

  it('takes nothing away when its only row is ticked without a question', async () => {
    const { screen, settled, toSave, answer } = await open();
    screen.form.controls.rows.addValidators((rows) => Validators.required(rows));
    answer(records.slice(0, 1));
    await settled();

    // The test ticks nothing: the only row of a required list gets its tick by itself. That is no
    // change by the user, so b stays linked although it has no row, and a is added.
    expect(toSave()).toEqual(['b', 'a']);
  });

  it('keeps the ticks of the user over a fresh answer, and sets them anew for other linked records', async () => {
    const { screen, settled, toSave, answer, tick } = await open();
    answer();
    expect(toSave()).toEqual(['b']);

    tick(0, true);
    tick(1, false);
    screen.list().reload();
    // The rows now run c, b, a. The ticks follow the ids, so a stays ticked and b stays unticked,
    // whatever place they have moved to.
    answer([...records].reverse());
    expect(toSave()).toEqual(['a']);

    // Other linked records outweigh what the user did: the tick on a goes and only c is left.
    screen.linked.set({ data: [{ id: 'c' }] });
    await settled();
    expect(toSave()).toEqual(['c']);
  });

  it('shows names as people typed them', async () => {
    const { settled, answer, text } = await open();
    answer();
    await settled();

    // The tags turn up in the text of the page, so they were escaped and not read as markup.
    expect(text()).toContain('<i>a</i>');
  });
});
