/*
 * Edits the rules of an audience in a dialog and keeps the number of matching clients up to date.
 * The stored rules become a form of groups and rows, and each change to it leads, after a pause,
 * to a new count for the cleaned rules. Adding or removing a row also moves the focus, for which
 * the rows of all groups are counted as one sequence, in the order in which they are displayed.
 * Saving closes with the cleaned rules and the last estimation.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  model,
  type OnInit,
} from '@angular/core';
import { debounceTime, takeUntil } from 'rxjs';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { followed } from '../../../kit/forms/followed';
import type { AudienceFilter } from '../../../records/messages/marketing-campaign';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { AudienceFields } from './audience-fields.service';
import { AudienceReach } from './audience-reach.service';
import { getCleanQuery, getNewFilter, getNewRow, rulesForm, type GroupForm } from './audience-rules';

/** Milliseconds without a change before the clients are counted. */
const pause = 500;

/** Chooses the clients whom a campaign reaches: those who match all rows of any group. */
@Component({
  selector: 'app-audience-form',
  standalone: false,
  templateUrl: './audience-form.component.html',
  styleUrl: './audience-form.component.css',
  providers: [AudienceFields, AudienceReach],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudienceFormComponent extends BaseModal implements OnInit {
  readonly query = model<AudienceFilter | null>(null);
  readonly channel = model.required<NotificationChannel>();

  /**
   * A placeholder until `ngOnInit`, because the `query` input is not set yet while the fields are
   * created.
   */
  protected form = rulesForm(null);
  protected readonly reach = inject(AudienceReach);
  protected readonly followed = followed;
  private readonly fields = inject(AudienceFields);
  private readonly dialog = inject(OpenDialog);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  ngOnInit(): void {
    this.form = rulesForm(this.query());
    // Stored rows hold only ids, so their lists are needed at once to show titles; otherwise a
    // list is loaded only when a field is chosen.
    for (const { filters } of this.form.getRawValue().filters) {
      for (const { field } of filters) this.fields.load(field);
    }
    this.getAudience();
    // Subscribed after the form was replaced, or it would listen to the placeholder. `takeUntil`
    // comes last so that a count still waiting in the pause is dropped when the dialog ends.
    this.form.valueChanges.pipe(debounceTime(pause), takeUntil(this.dialog.ended)).subscribe(() => this.getAudience());
  }

  protected addFilter(): void {
    this.form.controls.filters.push(getNewFilter());
    this.focusRow(this.countRows() - 1);
  }

  protected removeFilter(index: number): void {
    // Counted before the removal. With groups of 2, 1 and 3 rows, removing the second gives place
    // 2, which is then the first row of the former third group.
    const place = this.countRows(index);
    this.form.controls.filters.removeAt(index);
    this.focusRow(place);
  }

  protected addRow(group: GroupForm): void {
    group.controls.filters.push(getNewRow());
    // The last row of this group, counted from the first group on. With groups of 2 and 1 rows, a
    // row added to the first makes it 3, and the place is 3 - 1 = 2.
    this.focusRow(this.countRows(this.indexOf(group) + 1) - 1);
  }

  /** A group goes with its last row. */
  protected removeRow(group: GroupForm, index: number): void {
    const { filters } = group.controls;
    if (filters.length === 1) return this.removeFilter(this.indexOf(group));
    filters.removeAt(index);
    // The row that has moved up into the gap, or the first of the next group if the last row of
    // this one went.
    this.focusRow(this.countRows(this.indexOf(group)) + index);
  }

  protected submit(): void {
    this.save({ audience_filter: getCleanQuery(this.form.getRawValue()), estimationData: this.reach.estimationData() });
  }

  private getAudience(): void {
    // Rows that are not filled in are left out, so adding an empty row does not change the rules
    // that are counted.
    this.reach.load(getCleanQuery(this.form.getRawValue()), this.channel().id);
  }

  private indexOf(group: GroupForm): number {
    return this.form.controls.filters.controls.indexOf(group);
  }

  /** In the groups before this one, or in all. */
  private countRows(before?: number): number {
    // Without `before` the slice takes all groups; with it, that group itself is not included.
    const groups = this.form.controls.filters.controls.slice(0, before);
    return groups.reduce((sum, { controls }) => sum + controls.filters.length, 0);
  }

  /** The pressed button may be gone: whoever goes by keys goes on in this row, or in the last one. */
  private focusRow(place: number): void {
    const focus = () => {
      const rows = [...this.element.querySelectorAll<HTMLElement>('app-audience-row .field select')];
      // Falls back from the wanted row to the last one, and to the add button when no row is left.
      (rows[place] ?? rows.at(-1) ?? this.element.querySelector<HTMLElement>('.add'))?.focus();
    };
    // A new row is not in the page before the next rendering, and a removed one still is. The
    // injector is passed because this runs from a click, outside an injection context.
    afterNextRender(focus, { injector: this.injector });
  }
}
