import { ChangeDetectionStrategy, Component, EventEmitter, inject, input, Output } from '@angular/core';
import type { ColorEnum } from '../../../styles/style.enums';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { FilterService } from '../../filters/filter.service';
import { IconComponent } from '../../basics/icon/icon.component';

/** Stands under a list and says why it is empty, with the next step. */
@Component({
  selector: 'vn-not-found',
  imports: [FormButtonComponent, IconComponent, TranslatePipe],
  templateUrl: './not-found.component.html',
  styleUrl: './not-found.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // It stands there before it has anything to say, so that screen readers hear it come.
  host: { role: 'status' },
})
export class NotFoundComponent {
  /** The list. It knows whether it was loaded and found empty. */
  readonly collection = input<{ showNotFound(): boolean }>();
  readonly showImages = input(true);
  /** Keys, or texts that are already translated. */
  readonly notAddedTitle = input('No data has been added. You have to add one.');
  readonly notFoundTitle = input('No data was found.');
  readonly addButtonText = input('');
  readonly addButtonType = input<`${ColorEnum}`>('transparent');

  // Each button shows only while somebody listens, which signal outputs cannot tell.
  @Output() readonly addEvent = new EventEmitter<void>();
  @Output() readonly clearEvent = new EventEmitter<void>();

  protected readonly filters = inject(FilterService);
  protected readonly icons = IconsEnum;
}
