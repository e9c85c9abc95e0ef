/*
 * Holds what the pickers of calendar columns share: the list of candidates, the picks and the way
 * back to the caller. A subclass says where the first picks come from, how a page is requested,
 * which form adds a record and what a row shows. On start the given picks are taken over and the
 * list is loaded; presses then change only the picks, and saving closes with a new collection.
 */
import { Directive, signal, type OnInit } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseCollection } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { PhoneRowsComponent } from '../../../kit/lists/phone-rows/phone-rows.component';
import { MobileTableComponent } from '../../../kit/lists/mobile-table/mobile-table.component';
import { PhoneList } from '../../../kit/lists/phone-list';
import { TranslatePipe } from '../../../core/texts/translator';

/** What the shared template is made of. */
export const pickerPieces = [
  AvatarComponent,
  FormButtonComponent,
  MobileModalBodyComponent,
  MobileModalComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
  MobileTableColumnComponent,
  MobileTableComponent,
  MobileTableRowComponent,
  PhoneRowsComponent,
  TranslatePipe,
];

/** What a row shows. */
export interface PickerRow {
  title: string;
  subtitle: string;
  /** People have one. */
  avatar?: { email: string | null; picture: string | null };
}

/** All texts are translation keys. */
export interface PickerTexts {
  title: string;
  notFound: string;
}

/** Chooses columns of the calendar. It works on its own copy of the picks and hands that back with "Save". */
@Directive()
export abstract class ColumnPicker<Row extends BaseResource> extends BaseModal implements OnInit {
  protected abstract readonly texts: PickerTexts;
  /** For the blocks that stand there while the list loads. */
  protected readonly hasAvatars: boolean = false;
  /**
   * The request runs through an arrow function, because a subclass sets its own fields, such as
   * its injected service, only after this one.
   */
  protected readonly candidates = new PhoneList<Row>((page) => this.request(page));
  /**
   * Starts as the caller's own array, so it must be replaced and never changed in place.
   */
  private readonly picks = signal<readonly Row[]>([]);

  protected abstract given(): BaseCollection<Row>;
  protected abstract request(page: number): Observable<BaseCollection<Row>>;
  /**
   * When it resolves, the list loads again; when it rejects, the list stays as it is.
   */
  protected abstract openForm(): Promise<unknown>;
  protected abstract describe(record: Row): PickerRow;

  ngOnInit(): void {
    // Inputs are not set yet in the constructor, so the picks are read here.
    this.picks.set(this.given().data);
    this.candidates.load();
  }

  protected isPicked({ id }: Row): boolean {
    // Compares ids, since a given pick and the listed record may be two objects for the same
    // thing.
    return this.picks().some((pick) => pick.id === id);
  }

  protected toggle(record: Row): void {
    const isPicked = this.isPicked(record);
    // Both ways build a new array, which leaves the caller's untouched and lets the signal notice
    // the change. Picks that are not listed stay in.
    this.picks.update((picks) => (isPicked ? picks.filter(({ id }) => id !== record.id) : [...picks, record]));
  }

  /** A new record is listed, but not picked by itself. */
  protected add(): void {
    this.openForm().then(
      () => this.candidates.load(),
      () => undefined,
    );
  }

  protected savePicks(): void {
    const picks = new BaseCollection<Row>();
    picks.data = [...this.picks()];
    this.save(picks);
  }
}
