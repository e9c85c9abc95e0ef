import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, contentChild, inject, input, viewChild } from '@angular/core';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../core/texts/translator';
import { ToastService } from '../../core/toast/toast.service';
import type { BaseResource } from '../../json-api/base-resource';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import {
  MobileModalBodyComponent,
  MobileModalFooterComponent,
  MobileModalHeaderComponent,
} from '../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../kit/dialogs/mobile-modal/mobile-modal.component';
import { LoadAgainComponent } from '../../kit/lists/load-again.component';
import { MobileTableRowComponent } from '../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableSkeletonComponent } from '../../kit/lists/mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from '../../kit/lists/mobile-table/mobile-table.component';
import { TagComponent } from '../../kit/basics/tag/tag.component';
import { FormSearchInputComponent } from '../../kit/inputs/search-input/form-search-input.component';
import type { BaseSearchModal } from './base-search-modal';
import { recordName } from './record-name';
import { RecordTemplateDirective } from './record-template.directive';

/** The translation keys of one type of records. */
export interface SearchTexts {
  notFound: string;
  /** What the picture of the empty list says to screen readers. */
  notFoundImage?: string;
  add: string;
  added: string;
}

/** What a search dialog shows: the words, the records page by page, and the way to a new record. */
@Component({
  selector: 'vn-search-dialog',
  imports: [
    FormButtonComponent,
    FormSearchInputComponent,
    LoadAgainComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    MobileModalFooterComponent,
    MobileModalHeaderComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    MobileTableSkeletonComponent,
    NgTemplateOutlet,
    TagComponent,
    TranslatePipe,
  ],
  templateUrl: './search-dialog.component.html',
  styleUrl: './search-dialog.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.title]': 'null' },
})
export class SearchDialogComponent<Row extends BaseResource> {
  readonly dialog = input.required<BaseSearchModal<Row>>();
  readonly title = input.required<string>();
  readonly texts = input.required<SearchTexts>();
  /** Opens the form of a new record; the words that found nothing become its name. */
  readonly add = input.required<(name: string | null) => Promise<unknown>>();
  /** Stands beside the number of chosen records. */
  readonly icon = input<string>();
  readonly placeholders = input(20);
  readonly hasAvatars = input(false);
  readonly autofocus = input(false);

  protected readonly icons = IconsEnum;
  protected readonly nameOf = recordName;
  protected readonly row = contentChild.required(RecordTemplateDirective);
  protected readonly count = computed(() => {
    const { selectedResources, maxSelect } = this.dialog();
    return [selectedResources().data.length, maxSelect()].filter((part) => part !== undefined).join(' / ');
  });
  private readonly search = viewChild.required(FormSearchInputComponent);
  private readonly toasts = inject(ToastService);

  protected async addRecord(): Promise<void> {
    const dialog = this.dialog();
    const name = dialog.rows().length ? null : dialog.keyword() || null;
    const isAdded = await this.add()(name).then(
      () => true,
      () => false,
    );
    if (!isAdded) return;
    this.toasts.success(this.texts().added);
    this.search().empty();
    // The search box keeps silent about a text that was empty before.
    dialog.clearSearch();
  }
}
