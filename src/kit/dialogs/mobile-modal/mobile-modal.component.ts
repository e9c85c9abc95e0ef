import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
  viewChild,
  type ElementRef,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { uniqueId } from '../../unique-id';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { LoaderComponent } from '../../basics/loader/loader.component';
import { LoadAgainComponent } from '../../lists/load-again.component';
import { OpenDialog } from '../open-dialog';
import { MobileModalService } from './mobile-modal.service';

/** Frame of the phone's dialogs: a header, a body that waits for its screen's data, and a footer for the buttons. */
@Component({
  selector: 'vn-mobile-modal',
  imports: [FormButtonComponent, LoadAgainComponent, LoaderComponent, TranslatePipe],
  templateUrl: './mobile-modal.component.html',
  styleUrl: './mobile-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // A title written as plain attribute would become a tooltip of the whole dialog.
  host: { '[attr.title]': 'null' },
})
export class MobileModalComponent implements OnInit {
  /** Covers the body until the screen calls `hideLoader` of `MobileModalService`. */
  readonly autoShowLoader = input(true);
  /** Both are shown as they are: screens translate them. */
  readonly title = input<string>();
  readonly subTitle = input<string>();
  readonly showCloseButton = input(true);

  /** Marks the element that scrolls. */
  readonly scrollableUniqueClass = `mobile-modal-${uniqueId()}`;
  /** Holds body and footer; action sheets are mounted in it. */
  readonly modalWrapper = viewChild.required<ElementRef<HTMLElement>>('modalWrapper');

  protected readonly iconsEnum = IconsEnum;
  protected readonly dialog = inject(OpenDialog);
  private readonly activeModal = inject(NgbActiveModal);
  protected readonly frames = inject(MobileModalService);

  private readonly modalIndex = computed(() => this.frames.getListOfActiveModalsInstances().indexOf(this));
  protected focused?: HTMLElement;
  private readonly endedCovered = signal(false);
  protected readonly isCovered = computed(() => this.endedCovered() || this.frames.hasLoader(this.modalIndex()));
  private readonly otherLoader: boolean;

  constructor() {
    this.frames.addActiveModalInstance(this);
    // Raised this early, because a screen with nothing to load lowers it before its frame initialises.
    this.otherLoader = this.frames.hasLoader(this.modalIndex());
    this.frames.showLoader();
    this.dialog.ended.pipe(takeUntilDestroyed()).subscribe(() => this.leave());
    inject(DestroyRef).onDestroy(() => this.frames.deleteActiveModalInstance(this));
    afterRenderEffect(() => {
      if (!this.isCovered()) this.returnFocus();
    });
  }

  ngOnInit(): void {
    if (!this.autoShowLoader() && !this.otherLoader) this.frames.hideLoader();
  }

  /** Asked before the user closes the dialog, which stays when the promise rejects. */
  set onCloseEvent(question: () => Promise<unknown>) {
    this.dialog.mayLeave = question;
  }

  close(): void {
    this.dialog.leave(() => this.activeModal.dismiss());
  }

  /** What is covered loses the focus, and a field that wants it at first cannot take it yet. */
  private returnFocus(): void {
    const wrapper = this.modalWrapper().nativeElement;
    const { activeElement, body } = document;
    // The dialog has it by now, or is about to get it.
    if (activeElement !== wrapper.closest('ngb-modal-window') && activeElement !== body) return;
    (this.focused ?? wrapper.querySelector<HTMLElement>('.takes-focus input'))?.focus();
  }

  /** The body stays covered while the dialog slides away; the flag goes down at once, for the frame below. */
  private leave(): void {
    if (this.isCovered()) {
      this.endedCovered.set(true);
      this.frames.hideLoader();
    }
    queueMicrotask(() => this.frames.deleteActiveModalInstance(this));
  }
}
