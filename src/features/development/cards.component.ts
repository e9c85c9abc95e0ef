import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormButtonComponent } from '../../ui/button/form-button.component';
import { CardBodyComponent } from '../../ui/card/card-body.component';
import { CardHeaderComponent } from '../../ui/card/card-header.component';
import { CardTitleComponent } from '../../ui/card/card-title.component';
import { CardComponent } from '../../ui/card/card.component';
import { TagComponent } from '../../ui/tag/tag.component';

/** The card in its forms: plain, with an expansion, with two faces. */
@Component({
  selector: 'app-cards',
  imports: [
    CardBodyComponent,
    CardComponent,
    CardHeaderComponent,
    CardTitleComponent,
    FormButtonComponent,
    TagComponent,
  ],
  templateUrl: './cards.component.html',
  styleUrl: './cards.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'main' },
})
export class CardsComponent {}
