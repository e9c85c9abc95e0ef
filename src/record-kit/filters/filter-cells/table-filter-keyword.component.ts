import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { debounceTime, Subject } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import type { ListQuery } from '../../../json-api/request';
import { setRemoteFilter } from './set-remote-filter';

const typingPause = 1000;

/** Words to look for, for a table that has no filter service. */
@Component({
  selector: 'vn-table-filter-keyword',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="box">
      <input
        #field
        class="field"
        autocomplete="off"
        [value]="query().remotefilter?.['keywords'] ?? ''"
        [attr.aria-label]="'Keywords' | translate"
        [placeholder]="'Keywords' | translate"
        (input)="write(field.value)"
      />
      <vn-icon class="mark" [name]="icons.KeywordSearch" />
    </div>
  `,
  styleUrls: ['../../../kit/inputs/field.css', './filter-cell.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'wide' },
})
export class TableFilterKeywordComponent {
  /** The query that the table loads with. */
  readonly query = input.required<ListQuery>();

  private readonly typed = new Subject<ListQuery>();
  readonly stateChange = outputFromObservable(this.typed.pipe(debounceTime(typingPause)));

  protected readonly icons = IconsEnum;

  /** The query takes the words at once, so that another filter changed meanwhile already sends them. */
  protected write(words: string): void {
    const query = this.query();
    setRemoteFilter(query, 'keywords', words);
    this.typed.next(query);
  }
}
