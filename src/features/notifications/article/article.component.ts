import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntil } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { TranslatePipe } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateFormatPipe } from '../../../core/time/date.pipes';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { SlideDirective, SliderComponent } from '../../../kit/basics/slider/slider.component';
import { MobileModalBodyComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal-slots';
import { MobileModalComponent } from '../../../kit/dialogs/mobile-modal/mobile-modal.component';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { NewsService, type Article } from '../../../records/messages/news';

/** One article with its pictures, which come a moment after its text. */
@Component({
  selector: 'app-article',
  imports: [
    DateFormatPipe,
    FormButtonComponent,
    MobileModalBodyComponent,
    MobileModalComponent,
    SlideDirective,
    SliderComponent,
    TranslatePipe,
  ],
  templateUrl: './article.component.html',
  styleUrl: './article.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArticleComponent implements OnInit {
  readonly article = model.required<Article>();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  /** The picture that shows, counted from 0. */
  protected readonly index = signal(0);
  private readonly logger = new Logger('app-article');
  private readonly news = inject(NewsService);
  private readonly dialog = inject(OpenDialog);

  ngOnInit(): void {
    this.news
      .get(this.article().id, { include: ['media'] })
      .pipe(takeUntil(this.dialog.ended))
      .subscribe({
        next: (article) => article.loaded && this.article.set(article),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }
}
