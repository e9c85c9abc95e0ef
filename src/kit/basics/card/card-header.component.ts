import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../button/form-button.component';
import { CardComponent } from './card.component';

/** The head line of a card, with the buttons that turn the card over or open its expansion. */
@Component({
  selector: 'vn-card-header',
  imports: [FormButtonComponent, NgbTooltip, TranslatePipe],
  templateUrl: './card-header.component.html',
  styleUrl: './card-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardHeaderComponent {
  protected readonly icons = IconsEnum;
  protected readonly cardComponent = inject(CardComponent);
}
