import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { CardBodyComponent } from '../../kit/basics/card/card-body.component';
import { CardHeaderComponent } from '../../kit/basics/card/card-header.component';
import { CardTitleComponent } from '../../kit/basics/card/card-title.component';
import { CardComponent } from '../../kit/basics/card/card.component';
import { TagComponent } from '../../kit/basics/tag/tag.component';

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
