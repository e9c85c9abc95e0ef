/*
 * Draws a list of chosen records from a template that the parent supplies, and reports clicks. It
 * changes nothing itself: `choose` and `remove` go to the parent, which must pass a new `records`
 * array for the list to change. An empty list gives way to the `notFound` text, or to nothing if
 * there is none.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, input, output } from '@angular/core';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../core/texts/translator';
import type { BaseResource } from '../../json-api/base-resource';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { MobileTableRowComponent } from '../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableComponent } from '../../kit/lists/mobile-table/mobile-table.component';
import { recordName } from './record-name';
import { RecordTemplateDirective } from './record-template.directive';

/** The chosen records of a picker with their remove buttons; below them the button that opens the search. */
@Component({
  selector: 'vn-picked-records',
  imports: [FormButtonComponent, MobileTableComponent, MobileTableRowComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (records().length) {
      <vn-mobile-table class="records">
        @for (record of records(); track record.id) {
          <vn-mobile-table-row
            [clickable]="clickable()"
            [label]="nameOf(record)"
            (click)="clickable() && choose.emit()"
          >
            <ng-container [ngTemplateOutlet]="row().template" [ngTemplateOutletContext]="{ $implicit: record }" />
            <vn-form-button
              shape="icon"
              color="danger"
              [icon]="icons.close"
              [ariaLabel]="removeText() | translate"
              (click)="$event.stopPropagation(); remove.emit(record)"
            />
          </vn-mobile-table-row>
        }
      </vn-mobile-table>
    } @else if (notFound()) {
      <p class="records nothing">{{ notFound() | translate }}</p>
    }
    @if (showButton()) {
      <vn-form-button
        size="small"
        color="success"
        [outline]="buttonOutline()"
        [icon]="icons.plus"
        [disabled]="disabled()"
        (click)="disabled() || choose.emit()"
        ><ng-content
      /></vn-form-button>
    }
  `,
  styleUrl: './picked-records.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickedRecordsComponent {
  /**
   * Rows are tracked by id, so ids must be unique within the list; a new array with the same ids
   * keeps the rows already drawn.
   */
  readonly records = input.required<readonly BaseResource[]>();
  /** Opens the search with a click on a record too. */
  readonly clickable = input(false);
  /**
   * Without the button its projected text is not shown either.
   */
  readonly showButton = input(true);
  readonly buttonOutline = input<false | 'white'>(false);
  /**
   * The click is heard on the element around the button, so the handler checks this value as well.
   * Removing stays possible.
   */
  readonly disabled = input(false);
  /** A translation key. */
  readonly removeText = input.required<string>();
  /** Stands in the empty list: a translation key. */
  readonly notFound = input<string>();
  readonly choose = output();
  /**
   * The click on the remove button is stopped there; otherwise a clickable row would hear it too
   * and open the search.
   */
  readonly remove = output<BaseResource>();

  protected readonly icons = IconsEnum;
  /**
   * Gives the row's label: the record's `name`, else the full name of a person with a first name,
   * else undefined.
   */
  protected readonly nameOf = recordName;
  /**
   * Required as soon as a row is drawn. Each record goes in as `$implicit`, which is what `let
   * discount` in a parent's template receives.
   */
  protected readonly row = contentChild.required(RecordTemplateDirective);
}
