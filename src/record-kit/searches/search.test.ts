/*
 * Tests the shared behaviour of search dialogs and record pickers through two small components for
 * people. The dialog tests drive the component directly and answer its requests from a test
 * server. The picker tests click real buttons inside a reactive form, with the dialog opener or
 * the confirmation replaced by stubs whose promises stand for the user's answers.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogOpener } from '../../kit/dialogs/dialog-opener';
import { PeopleService, startServices, type Person } from '../../testing/records';
import { ConfirmationService } from '../../kit/dialogs/confirmation/confirmation.service';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { BaseSearchModal, type Selection } from './base-search-modal';
import { RecordPicker } from './record-picker';

/**
 * Adds nothing but the request, so the choosing, the limit and the closing under test come from
 * the base class.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class PeopleSearchComponent extends BaseSearchModal<Person> {
  private readonly people = inject(PeopleService);

  protected override requestPage(number: number) {
    return this.people.all({ remotefilter: { keywords: this.keyword() }, page: { number } });
  }
}

/**
 * The first button shows the chosen ids and opens the search, the second removes the first record.
 * The tests find both by position, so their order matters.
 */
@Component({
  selector: 'vn-people-picker',
  template: '<button (click)="open()">{{ names() }}</button><button (click)="removeFirst()">Remove</button>',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [silentAccessor],
})
class PeoplePickerComponent extends RecordPicker<Person> {
  protected names(): string {
    return this.chosen()
      .map(({ id }) => id)
      .join();
  }

  protected open(): void {
    void this.choose(PeopleSearchComponent);
  }

  /**
   * Needs at least one chosen record, since the first one is taken without a check.
   */
  protected removeFirst(): void {
    void this.askAndRemove(this.chosen()[0]!, 'Remove', 'Sure?');
  }
}

/**
 * The name repeats the id, so one short string describes a whole record.
 */
const person = (id: string) => ({ type: 'people', id, attributes: { name: id } });
const idsOf = ({ data }: Selection<Person>) => data.map(({ id }) => id);

describe('a search dialog', () => {
  // Starts a dialog that already shows the records 1, 2 and 3. The inputs are set before
  // `ngOnInit` is called by hand, and the stubbed `close` collects the ids of each result in
  // `ended`.
  const open = (inputs: { type?: 'single' | 'multiple'; limit?: number; action?: 'view' }) => {
    const ended: string[][] = [];
    const close = (result: Selection<Person>) => ended.push(idsOf(result));
    TestBed.configureTestingModule({ providers: [{ provide: NgbActiveModal, useValue: { close } }] });
    const server = startServices();
    const dialog = TestBed.createComponent(PeopleSearchComponent).componentInstance;
    dialog.type.set(inputs.type);
    dialog.limitSelect.set(inputs.limit);
    if (inputs.action) dialog.action.set(inputs.action);
    dialog.ngOnInit();
    server.next('GET v1/people?filter[keywords]=').flush({ data: ['1', '2', '3'].map(person) });
    // Presses rows by id, one after another, and returns the selection that is left. An id must be
    // among the rows on display.
    const press = (...ids: string[]) => {
      for (const id of ids) dialog.manageJsonResource(dialog.rows().find((row) => row.id === id)!);
      return idsOf(dialog.selectedResources());
    };
    return { server, dialog, press, ended };
  };

  // A press on a chosen row takes it back: 2, 1, 2 gives [2], then [2, 1], then [1]. An `ended` of
  // [['2']] means one closing with record 2, and an empty one means that the dialog stayed open.
  for (const { title, inputs, presses, chosen, ended } of [
    { title: 'several, in their order', inputs: {}, presses: ['2', '1'], chosen: ['2', '1'], ended: [] },
    { title: 'none twice', inputs: {}, presses: ['2', '1', '2'], chosen: ['1'], ended: [] },
    { title: 'no more than the limit', inputs: { limit: 1 }, presses: ['1', '2'], chosen: ['1'], ended: [] },
    { title: 'one, and closes', inputs: { type: 'single' }, presses: ['2'], chosen: ['2'], ended: [['2']] },
    { title: 'none where rows are only shown', inputs: { action: 'view' }, presses: ['1'], chosen: [], ended: [] },
  ] as const) {
    it(`lets the user choose ${title}`, () => {
      const search = open(inputs);
      expect([search.press(...presses), search.ended]).toEqual([chosen, ended]);
    });
  }

  // The first press chooses 2 and closes once. The second empties the selection, and the count of
  // closings must still be 1.
  it('takes back the one choice without closing', () => {
    const { press, ended } = open({ type: 'single' });
    press('2');
    expect([press('2'), ended.length]).toEqual([[], 1]);
  });

  // The answers come in reverse order: "ana" brings 7 first, then the older "an" brings 5. The
  // rows must still be 7, or the list would not match the words in the box.
  it('shows what the newest words have found, whichever answer comes last', () => {
    const { server, dialog } = open({});
    dialog.searchTypeEvent('an');
    const older = server.next('GET v1/people?filter[keywords]=an');
    dialog.searchTypeEvent('ana');
    server.next('GET v1/people?filter[keywords]=ana').flush({ data: [person('7')] });

    older.flush({ data: [person('5')] });
    expect(dialog.rows().map(({ id }) => id)).toEqual(['7']);
  });
});

describe('a picker', () => {
  @Component({
    imports: [PeoplePickerComponent, ReactiveFormsModule],
    template: `<form [formGroup]="form">
      <vn-people-picker formControlName="one" />
      <vn-people-picker formArrayName="several" />
    </form>`,
  })
  class ScreenComponent {
    /**
     * Both kinds of picker stand in one form: `one` holds a record or null, `several` holds a row
     * for each record.
     */
    readonly form = new FormGroup({ one: new FormControl<unknown>(null), several: new FormArray<FormGroup>([]) });
  }

  it('writes the whole new choice into the form, and nothing after a dismissal', async () => {
    const asked: (string | undefined)[] = [];
    // A queue with one promise for each opening of the dialog; the stub takes them from the front.
    const answers: (Promise<unknown> | undefined)[] = [];
    const openDialog = (_screen: unknown, inputs: { type: string; selectedResources: Selection<Person> }) => {
      asked.push(`${inputs.type}: ${idsOf(inputs.selectedResources).join()}`);
      return answers.shift()!;
    };
    TestBed.configureTestingModule({ providers: [{ provide: DialogOpener, useValue: { openDialog } }] });
    startServices();
    const fixture = TestBed.createComponent(ScreenComponent);
    const { form } = fixture.componentInstance;
    const heard: unknown[] = [];
    // Listens to the array alone, so a write to `one` leaves no trace here.
    form.controls.several.valueChanges.subscribe((rows: { resource: Person }[]) =>
      heard.push(rows.map(({ resource }) => resource.id)),
    );
    // Picker 0 is the single one and picker 1 the array. The answer is queued before the click,
    // because the click opens the dialog that takes it.
    const press = async (picker: number, answer?: Promise<unknown>) => {
      answers.push(answer);
      await fixture.whenStable();
      const element = fixture.nativeElement as HTMLElement;
      element.querySelectorAll<HTMLElement>('vn-people-picker > :first-child')[picker]!.click();
      await fixture.whenStable();
    };

    // Two records chosen, then a dismissal, which must leave them in place.
    await press(1, Promise.resolve({ data: [person('1'), person('2')] }));
    // eslint-disable-next-line @typescript-eslint/prefer-promise-reject-errors
    await press(1, Promise.reject());
    // The single picker gets record 3, then an empty choice, which is written as null.
    await press(0, Promise.resolve({ data: [person('3')] }));
    await press(0, Promise.resolve({ data: [] }));

    // Each opening hands over what is chosen at that moment: the second for the array still
    // carries 1 and 2, and the last for the single control carries 3.
    expect(asked).toEqual(['multiple: ', 'multiple: 1,2', 'single: ', 'single: 3']);
    // One entry proves two things: both rows were put in with a single event, and the dismissal
    // caused none.
    expect(heard).toEqual([['1', '2']]);
    expect(form.controls.one.value).toBeNull();
  });

  it('removes a record only after a yes', async () => {
    // The first question is declined by a rejection, the second is accepted.
    const answers = [() => Promise.reject(new Error('no')), () => Promise.resolve(true)];
    // The setters return the same object because the picker chains them before `open`.
    const questions = { setTitle: () => questions, setLabel: () => questions, open: () => answers.shift()!() };
    TestBed.configureTestingModule({ providers: [{ provide: ConfirmationService, useValue: questions }] });
    startServices();
    const fixture = TestBed.createComponent(ScreenComponent);
    const { one } = fixture.componentInstance.form.controls;
    one.setValue(person('3'));
    await fixture.whenStable();
    // Index 1 is the remove button of the first picker, the one bound to `one`.
    const remove = (fixture.nativeElement as HTMLElement).querySelectorAll('button')[1]!;

    remove.click();
    await fixture.whenStable();
    expect(one.value).toEqual(person('3'));
    // After the yes no record remains, and the single control turns an empty list into null.
    remove.click();
    await fixture.whenStable();
    expect(one.value).toBeNull();
  });
});
