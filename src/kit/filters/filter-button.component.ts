/*
 * The button takes its look from the components around it and leaves the rest to the nearest
 * FilterService. That service supplies the number on the badge and opens the dialog. When the
 * dialog ends with changed filters, control comes back here and the parent hears `applied`;
 * loading the list is the parent's task.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { TranslatePipe } from '../../core/texts/translator';
import { FormButtonComponent } from '../basics/button/form-button.component';
import { IconsEnum } from '../basics/icon/icons.enum';
import { MobileModalHeaderComponent } from '../dialogs/mobile-modal/mobile-modal-slots';
import { MobileHeaderButtonComponent } from '../page/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../page/mobile-page/mobile-header.component';
import { FilterService } from './filter.service';

/** Opens the filters of the list and counts those that are set. It looks like the buttons beside it. */
@Component({
  selector: 'vn-filter-button',
  imports: [FormButtonComponent, MobileHeaderButtonComponent, NgbTooltip, TranslatePipe],
  template: `
    @if (isInPageHeader) {
      <vn-mobile-header-button
        right
        [icon]="icon"
        [badge]="filters.count()"
        [ariaLabel]="'Filters' | translate"
        [ngbTooltip]="'Filters' | translate"
        (click)="open()"
      />
    } @else {
      <vn-form-button
        [shape]="isInDialogHeader ? 'icon' : 'square'"
        [size]="isInDialogHeader ? 'large' : 'normal'"
        [color]="isInDialogHeader ? 'transparent' : 'primary'"
        [outline]="isInDialogHeader ? false : 'white'"
        [icon]="icon"
        [badge]="filters.count()"
        [ariaLabel]="'Filters' | translate"
        [ngbTooltip]="'Filters' | translate"
        (click)="open()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterButtonComponent {
  /** The user has changed the filters: load the list. */
  readonly applied = output();

  protected readonly icon = IconsEnum.filter;
  /**
   * Comes from the nearest injector, so inside a dialog with a service of its own the button
   * counts and opens that dialog's filters. The count reads signals, which keeps the badge current
   * under OnPush.
   */
  protected readonly filters = inject(FilterService);
  protected readonly isInPageHeader = !!inject(MobileHeaderComponent, { optional: true });
  protected readonly isInDialogHeader = !!inject(MobileModalHeaderComponent, { optional: true });

  protected open(): void {
    // A dismissal rejects after the service has put the earlier filters back, so the empty handler
    // ends it without emitting.
    this.filters.openFilter().then(
      () => this.applied.emit(),
      () => undefined,
    );
  }
}
