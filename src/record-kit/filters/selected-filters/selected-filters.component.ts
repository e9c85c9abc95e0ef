/*
 * Shows the active filters as removable tags and tells the list when one was taken away. Texts and
 * colours derive from the filter itself, except for a client filter, whose name may first have to
 * load. That name follows the value of the active client filter through a signal, and the label of
 * the filter stands in until it arrives.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { catchError, of, startWith, switchMap, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { ColorEnum } from '../../../styles/style.enums';
import { TranslatePipe, Translator } from '../../../core/texts/translator';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { TagComponent } from '../../../kit/basics/tag/tag.component';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { FilterTypeEnum } from '../../../kit/filters/filter-type.enum';
import { FilterService } from '../../../kit/filters/filter.service';
import { Client, ClientsService } from '../../../records/clients/client';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { quietly } from '../../../json-api/guarding';
import { SessionService } from '../../../session/session.service';

/** The filters that narrow the list down, each with the means to take it away. */
@Component({
  selector: 'vn-selected-filters',
  imports: [IconComponent, NgbTooltip, TagComponent, TranslatePipe],
  templateUrl: './selected-filters.component.html',
  styleUrl: './selected-filters.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedFiltersComponent {
  /** The list has to load again. */
  readonly update = output<void>();

  protected readonly icons = IconsEnum;
  protected readonly filters = inject(FilterService);
  private readonly logger = new Logger('vn-selected-filters');
  private readonly translator = inject(Translator);
  private readonly session = inject(SessionService);
  private readonly clients = inject(ClientsService);
  /**
   * Undefined without an active client filter. Changes to other filters leave the value equal, so
   * they cause no new request.
   */
  private readonly clientValue = computed(() => this.filters.getActiveFilters().find(isForClient)?.getValue());
  /**
   * switchMap drops the answer for a former client, and startWith(null) removes the former name at
   * once, so a tag never shows it for the new value.
   */
  private readonly client = toSignal(
    toObservable(this.clientValue).pipe(switchMap((value) => this.loadClient(value).pipe(startWith(null)))),
  );

  removeFilter(filter: BaseFilter): void {
    // Clears every parameter of the filter, since one left over would still narrow the list. The
    // event comes last, so that a parent reading the query on it gets the new state.
    for (const name of filter.getParameterNames()) this.filters.set(name, null);
    this.filters.save();
    this.filters.updateRoute();
    this.update.emit();
  }

  /** A list about one client says who it is. */
  protected getText(filter: BaseFilter): string {
    // The label also serves when the client is not loaded, could not be loaded or has an empty
    // name.
    return (isForClient(filter) && this.client()?.names()) || this.translator.translate(filter.getLabel());
  }

  getColor(filter: BaseFilter): `${ColorEnum}` {
    if (filter.getType() !== FilterTypeEnum.radio_slide) return 'info';
    // The values are compared as strings: '1' is green, '0' is red and anything else neutral.
    return filter.getValue() === '1' ? 'success' : filter.getValue() === '0' ? 'danger' : 'info';
  }

  /** The address knows only the id. */
  private loadClient(value: unknown): Observable<Client | null> {
    // A client chosen in the dialog is already a record and needs no request.
    if (value instanceof Client) return of(value);
    // Without the right to read clients no request is sent, and the tag keeps its label.
    if (typeof value !== 'string' || !this.session.hasPermission(PermissionsEnum.clientsRead)) return of(null);
    const fields = { clients: ['first_name', 'last_name'] };
    // The error is caught inside the inner stream. If it got out, later clients would no longer
    // load and reading the signal would throw.
    return quietly(() => this.clients.get(value, { fields })).pipe(
      catchError((err: unknown) => {
        this.logger.error('err', err);
        return of(null);
      }),
    );
  }
}

function isForClient(filter: BaseFilter): boolean {
  // Matches the clientSearch kind alone; a filter of the kind client keeps its label.
  return filter.getType() === FilterTypeEnum.clientSearch;
}
