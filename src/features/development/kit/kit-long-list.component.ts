/*
 * Appends generated people to one collection, by 15 or by 1000 at a press, and draws a row for
 * each without paging or a server. The collection stays the same object throughout: add() hands it
 * a made-up page to merge, and the "Empty" button replaces its data.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { BaseCollection } from '../../../json-api/base-collection';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableComponent } from '../../../kit/lists/mobile-table/mobile-table.component';
import { createPerson, type Person } from '../samples/sample-people';

/** A phone list that grows at the press of a button, to measure how long that keeps the page busy. */
@Component({
  selector: 'app-kit-long-list',
  imports: [
    AvatarComponent,
    FormButtonComponent,
    MobileTableColumnComponent,
    MobileTableComponent,
    MobileTableRowComponent,
  ],
  template: `
    @for (count of [15, 1000]; track count) {
      <vn-form-button (click)="add(count)">Add {{ count }}</vn-form-button>
    }
    <vn-form-button color="secondary" (click)="people.data = []">Empty</vn-form-button>
    <vn-mobile-table>
      @for (person of people.data; track person.id) {
        <vn-mobile-table-row clickable [resourceStatus]="person">
          <vn-mobile-table-column>
            <vn-avatar [name]="person.attributes.name" />
          </vn-mobile-table-column>
          <vn-mobile-table-column
            width="large"
            titleSize="large"
            subtitleSize="large"
            [title]="person.attributes.name"
            [subtitle]="person.attributes.email"
          />
          <vn-mobile-table-column [icon]="icons.more" />
        </vn-mobile-table-row>
      }
    </vn-mobile-table>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitLongListComponent {
  protected readonly icons = IconsEnum;
  protected readonly people = new BaseCollection<Person>();

  protected add(count: number): void {
    // Taken before the merge, so that numbering goes on where the list ends: with 15 people
    // present, a press on 1000 creates numbers 15 to 1014. Starting at 0 again would repeat
    // people, and the rows are tracked by id.
    const { length } = this.people.data;
    // Built to look like an answer with a page of people. It is marked as page 2 of 2 even at the
    // first press, so it is not presented as a first page and no page is announced after it.
    const page = Object.assign(new BaseCollection<Person>(), {
      data: Array.from({ length: count }, (_person, index) => createPerson(length + index)),
      page: { currentPage: 2, lastPage: 2, perPage: count, total: 0 },
      loaded: true,
    });
    this.people.infinitySync(page);
  }
}
