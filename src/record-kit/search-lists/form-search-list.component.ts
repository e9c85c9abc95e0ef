/*
 * Searches records by keyword and writes the choice straight into a control of the parent form.
 * Keys pass through a pause into a search, whose answer fills the visible options; in checkbox
 * mode the same answer also adds rows to the form array, because a record can only be ticked once
 * it has a row. Records handed in from outside are merged into those rows by an effect. What
 * counts as chosen is always derived from the form, so no second copy has to be kept in step.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, type FormArray } from '@angular/forms';
import { debounceTime, Subject, Subscription, type Observable } from 'rxjs';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { IconComponent } from '../../kit/basics/icon/icon.component';
import { BaseFormControl, parentForm } from '../../kit/inputs/base-form-control';
import { isRecord, type RecordLike } from '../../kit/inputs/compare-values';
import { followed } from '../../kit/forms/followed';
import type { Answer } from '../selects/record-select';
import { replaceRows, selectionRow, type SelectionRow } from '../../kit/inputs/selection-row';
import { withMissing } from '../../kit/inputs/with-missing';

/**
 * Milliseconds without a key before a search starts: three keys 200 ms apart lead to one search,
 * for the text as it was at the last key.
 */
const typingPause = 500;

/**
 * A search field with what it has found below, and the chosen records below that. "checkbox" ticks the rows of a form
 * array, "radio" puts one record into a control.
 */
@Component({
  selector: 'vn-form-search-list',
  imports: [FormButtonComponent, IconComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './form-search-list.component.html',
  styleUrls: ['../../kit/inputs/field.css', './form-search-list.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FormSearchListComponent<Row extends RecordLike> extends BaseFormControl<Row> {
  /** The name of the array or control that holds the choice. The kit's forms take `formArray` for themselves. */
  readonly controlName = input.required<string>();
  readonly loadOptions = input.required<(keyword: string) => Observable<Answer<Row>>>();
  readonly selectedOptions = input<{ data: readonly Row[] }>({ data: [] });
  /** Opens the form of a new record. */
  readonly addOption = input.required<() => Promise<unknown>>();
  readonly customLabel = input<(record: Row) => string>();
  readonly customSubLabel = input<(record: Row) => string>();
  readonly type = input<'checkbox' | 'radio'>('checkbox');
  /** Both are shown as they are: callers translate them. */
  readonly label = input('Select');
  readonly placeholder = input('Search');
  /** Shows the chosen record alone. */
  readonly hideSearch = input(false);
  /** A control of the whole form that has to hold a value first. */
  readonly awaitFormControlName = input<string>();
  /** Lists everything while nothing is typed. */
  readonly forceLoad = input(false);

  protected readonly icons = IconsEnum;
  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly isOpen = signal(false);
  protected readonly options = signal<readonly Row[]>([]);
  /** The field held words at the last search. */
  protected readonly typingEvent = signal(false);
  /** Of the newest search. */
  protected readonly isAnswered = signal(false);
  protected readonly isDisabled = computed(() => followed(this.target).disabled);
  /**
   * Reading through followed comes first in both modes, as the form's own values are no signals.
   * getRawValue also counts rows whose controls are disabled.
   */
  protected readonly chosen = computed((): readonly Row[] => {
    const { value } = followed(this.target);
    if (this.type() === 'radio') return isRecord(value) ? [value] : [];
    return this.rows.getRawValue().flatMap(({ selected, resource }) => (selected ? [resource] : []));
  });
  /**
   * The field is hidden only for a radio list that asks for it and has a record; removing that
   * record brings the field back.
   */
  protected readonly showsSearch = computed(
    () => !this.hideSearch() || this.type() !== 'radio' || !this.chosen().length,
  );

  private readonly words = new Subject<string>();
  private readonly logger = new Logger('vn-form-search-list');
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Starts as a closed subscription, so the first search can unsubscribe without a check.
   */
  private searching = Subscription.EMPTY;
  /**
   * The records last handed in, less those unticked since. addRows ticks their rows from it.
   */
  private selectedBefore: readonly Row[] = [];

  constructor() {
    super();
    // Only a new selectedOptions may run this again. Without untracked, the signals read in
    // followSelected would become triggers too.
    effect(() => {
      const { data } = this.selectedOptions();
      untracked(() => this.followSelected(data));
    });
  }

  override onInit(): void {
    super.onInit();
    this.words
      .pipe(debounceTime(typingPause), takeUntilDestroyed(this.destroyRef))
      .subscribe((text) => this.find(text));
    // Fills the form array without showing options. It is kept out of searching, so a later search
    // does not cancel it.
    if (this.type() === 'checkbox') this.load('', (records) => this.addRows(records));
    if (this.forceLoad()) this.loadData('');
    this.awaitControl();
  }

  protected keyUp(): void {
    this.words.next(this.search.value);
  }

  protected getOptionLabel(record: Row): string {
    // Only a missing label falls back to the name; an empty string from customLabel is shown as it
    // is.
    return this.customLabel()?.(record) ?? String(record.attributes?.['name'] ?? '');
  }

  protected isChosen({ id }: Row): boolean {
    return this.chosen().some((record) => record.id === id);
  }

  protected checkOption(record: Row): void {
    if (this.type() === 'radio') {
      this.target.setValue(record);
      this.searchOut();
    } else {
      // Picking a ticked record a second time unticks it.
      this.tick(record, !this.isChosen(record));
    }
  }

  protected removeOption(record: Row): void {
    if (this.type() === 'radio') this.target.setValue(null);
    else this.tick(record, false);
  }

  protected searchOut(): void {
    this.isOpen.set(false);
    this.search.setValue('');
    // Emptying the field from code raises no key event, so find does not run and the full list has
    // to be asked for here.
    if (this.forceLoad()) this.loadData('');
  }

  protected async addNewOption(): Promise<void> {
    // A rejection means that nothing was added, and the list stays as it is. After a success the
    // present text is searched again at once, without the typing pause.
    const isAdded = await this.addOption()().then(
      () => true,
      () => false,
    );
    if (isAdded) this.loadData(this.search.value);
  }

  protected get target(): FormControl<Row | null> {
    return this.form.get([this.controlName()]) as FormControl<Row | null>;
  }

  /**
   * The same control seen as an array. Valid in checkbox mode only, since in radio mode
   * controlName leads to a single control.
   */
  private get rows(): FormArray<SelectionRow<Row>> {
    return this.target as unknown as FormArray<SelectionRow<Row>>;
  }

  private find(text: string): void {
    this.typingEvent.set(!!text);
    if (text || this.forceLoad()) return this.loadData(text);
    // A search still running would otherwise fill the list again after the field was emptied.
    this.searching.unsubscribe();
    this.options.set([]);
  }

  /** Only the newest search counts, whichever answer comes last. */
  private loadData(text: string): void {
    this.searching.unsubscribe();
    this.isAnswered.set(false);
    this.searching = this.load(text, (records) => this.show(records));
  }

  private load(text: string, use: (records: readonly Row[]) => void): Subscription {
    return this.loadOptions()(text)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ data, loaded }) => {
          // An answer not yet marked as loaded is passed over, so a stream may send a preliminary
          // one first.
          if (loaded) use(data);
        },
        // After a failed search isAnswered stays false and the former options remain.
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private show(records: readonly Row[]): void {
    this.options.set(records);
    this.isAnswered.set(true);
    if (this.type() === 'checkbox') this.addRows(records);
  }

  /** Rows never go: a tick of the user would go with them. */
  private addRows(records: readonly Row[]): void {
    const known = this.rows.getRawValue();
    // Ticks are gathered before the rows are replaced. With row 1 ticked, row 2 not, and record 3
    // handed in, the set is {1, 3}, so 3 is ticked as soon as its row is made.
    const ticked = new Set([...this.selectedBefore, ...known.filter(({ selected }) => selected)].map(({ id }) => id));
    const all = withMissing(
      known.map(({ resource }) => resource),
      records,
    );
    replaceRows(
      this.rows,
      all.map((record) => selectionRow(record, String(record.attributes?.['name'] ?? ''), ticked.has(record.id))),
    );
  }

  private tick(record: Row, selected: boolean): void {
    // Forgotten here too, or the next addRows would tick the record again. A record without a row
    // is otherwise ignored.
    if (!selected) this.selectedBefore = this.selectedBefore.filter(({ id }) => id !== record.id);
    this.rows.controls.find(({ controls }) => controls.id.value === record.id)?.controls.selected.setValue(selected);
  }

  /** Ticks what came in and unticks what went out. */
  private followSelected(records: readonly Row[]): void {
    if (this.type() !== 'checkbox') return;
    // From [1, 2] to [2, 3], row 1 is unticked and row 3 ticked; what the user ticked besides
    // stays. The unticking has to come before addRows, which keeps every tick it finds, and
    // selectedBefore has to be replaced first because addRows reads it.
    const gone = this.selectedBefore.filter(({ id }) => !records.some((record) => record.id === id));
    for (const record of gone) this.tick(record, false);
    this.selectedBefore = records;
    this.addRows(records);
  }

  private awaitControl(): void {
    const name = this.awaitFormControlName();
    if (!name) return;
    // Looked up from the root, since this list may sit in a nested group.
    const awaited = this.form.root.get([name]);
    const follow = () => {
      if (awaited?.value) return this.target.enable();
      // A radio choice is dropped when the awaited value goes; ticked rows are kept and only
      // disabled.
      if (this.type() === 'radio') this.target.setValue(null);
      this.target.disable();
    };
    awaited?.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(follow);
    // At the start the target is disabled but not cleared, so a stored choice survives. It also
    // stays disabled when no control has the awaited name.
    if (!awaited?.value) this.target.disable();
  }
}
