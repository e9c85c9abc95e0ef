/*
 * Shows one article in a dialog, at first as handed in and then as loaded with its media. Every
 * click inside the component passes through followLink, which takes over web links in the article.
 * Those to other origins open in the in-app browser; those to the application's own origin close
 * the dialog and go through the router.
 */
import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { takeUntil } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { InAppBrowserService } from '../../../core/platform/in-app-browser.service';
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
  host: { '(click)': 'followLink($event)' },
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
  private readonly activeModal = inject(NgbActiveModal);
  private readonly browser = inject(InAppBrowserService);
  private readonly router = inject(Router);

  ngOnInit(): void {
    // The request is given up when the dialog ends. The article can be read here but not in the
    // constructor, as the model is required.
    this.news
      .get(this.article().id, { include: ['media'] })
      .pipe(takeUntil(this.dialog.ended))
      .subscribe({
        // A record that is not loaded yet is passed over, so the article at hand stays on screen
        // until a complete one replaces it. A failed request leaves it there as well.
        next: (article) => article.loaded && this.article.set(article),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** Links in the article's markup would replace the application. */
  protected followLink(event: Event): void {
    // The click may land on a bold word or a picture inside the link, so the search climbs from
    // there to the nearest anchor. It yields null when there is none.
    const link = (event.target as Element).closest('a');
    // Ends here for clicks outside links and for schemes such as mailto: or tel:, which keep the
    // browser's own behaviour.
    if (!link?.protocol.startsWith('http')) return;
    // Needed for both cases below, since each opens the address by its own means.
    event.preventDefault();
    // An origin consists of scheme, host and port, so another port on the same host counts as
    // foreign.
    if (link.origin !== location.origin) return this.browser.open(link.href);
    // The dialog would otherwise still lie over the page that the router opens.
    this.activeModal.dismiss();
    // The router expects an address within the application, so the origin is left off: what
    // remains looks like /tickets?page=2#top.
    void this.router.navigateByUrl(link.pathname + link.search + link.hash);
  }
}
