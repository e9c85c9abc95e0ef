import { ChangeDetectionStrategy, Component, computed, inject, input, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { LoaderComponent } from '../../basics/loader/loader.component';
import { LoadAgainComponent } from '../../lists/load-again.component';
import { OpenDialog } from '../open-dialog';
import { DesktopModalService } from './desktop-modal.service';

/** Frame of the desktop's dialogs. */
@Component({
  selector: 'vn-desktop-modal',
  imports: [FormButtonComponent, LoadAgainComponent, LoaderComponent, TranslatePipe],
  templateUrl: './desktop-modal.component.html',
  styleUrl: './desktop-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // A title written as plain attribute would become a tooltip of the whole dialog.
  host: { '[attr.title]': 'null' },
})
export class DesktopModalComponent implements OnInit {
  /** Both are shown as they are: screens translate them. */
  readonly title = input<string>();
  readonly subTitle = input<string>();
  /** Covers the content until the screen calls `hideLoader` of `DesktopModalService`. */
  readonly autoShowLoader = input(true);
  readonly hideCancelButton = input(false);

  protected readonly dialog = inject(OpenDialog);
  private readonly activeModal = inject(NgbActiveModal);
  protected readonly frames = inject(DesktopModalService);

  private readonly endedCovered = signal(false);
  protected readonly isCovered = computed(
    () => this.autoShowLoader() && (this.endedCovered() || this.frames.hasLoader()),
  );
  private readonly otherLoader = this.frames.hasLoader();

  constructor() {
    // Raised this early, because a screen with nothing to load lowers it before its frame initialises.
    this.frames.showLoader();
    this.dialog.ended.pipe(takeUntilDestroyed()).subscribe(() => this.leave());
  }

  ngOnInit(): void {
    if (!this.autoShowLoader() && !this.otherLoader) this.frames.hideLoader();
  }

  protected close(): void {
    this.activeModal.dismiss('Cross click');
  }

  /** The content stays covered while the dialog fades; the flag goes down at once, for the dialog below. */
  private leave(): void {
    if (!this.isCovered()) return;
    this.endedCovered.set(true);
    this.frames.hideLoader();
  }
}
