import { afterNextRender, DestroyRef, ElementRef, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subscription, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import type { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { MobileModalService } from '../dialogs/mobile-modal/mobile-modal.service';
import { FilterService } from '../filters/filter.service';
import { ShownFilters } from '../filters/shown-filters';
import { OrderSaving } from './row-order';

interface Outcome<Row extends BaseResource> {
  /** Comes twice when an earlier answer is known: only the last one is `loaded`. */
  answer: (list: BaseCollection<Row>) => void;
  /** Says whether the rows of the last answer stay on the screen. */
  failure: (err: unknown) => boolean;
}

/** What the lists of both layouts have in common: the newest request alone counts. */
export abstract class ListLoader<Row extends BaseResource> {
  private readonly logger = new Logger('ListLoader');
  private readonly dialogs = inject(MobileModalService);
  private readonly screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly filters = inject(FilterService);
  private running = Subscription.EMPTY;
  /** Those of the last answer. */
  private answered?: ShownFilters;
  private readonly order = inject(OrderSaving);
  /** The rows, or those on their way, may stand in the order from before the user moved them. */
  private hasFormerOrder = false;

  constructor() {
    this.destroyRef.onDestroy(() => this.running.unsubscribe());
    this.order.pipe(takeUntilDestroyed()).subscribe((isSaving) => this.followOrder(isSaving));
  }

  /** What is shown, once more. */
  abstract load(): void;

  protected get isBusy(): boolean {
    return !this.running.closed;
  }

  /** Whether the last request was for more rows, which leave the others where they are. */
  protected isNextPage(): boolean {
    return false;
  }

  protected follow(answers: Observable<BaseCollection<Row>>, { answer, failure }: Outcome<Row>): void {
    // A dialog opened from the list may save after the list has gone.
    if (this.destroyRef.destroyed) return;
    this.running.unsubscribe();
    if (this.order.value && !this.isNextPage()) this.hasFormerOrder = true;
    const asked = new ShownFilters(this.filters);
    this.running = answers.subscribe({
      next: (list) => {
        answer(list);
        if (!list.loaded) return;
        this.answered = asked;
        this.uncoverDialog();
      },
      error: (err: unknown) => {
        this.logger.error('err', err);
        if (failure(err)) this.putFiltersBack(asked);
        this.uncoverDialog();
      },
    });
  }

  private followOrder(isSaving: boolean): void {
    if (isSaving && this.isBusy && !this.isNextPage()) {
      this.running.unsubscribe();
      this.hasFormerOrder = true;
    }
    if (isSaving || !this.hasFormerOrder) return;
    this.hasFormerOrder = false;
    this.load();
  }

  /** Filters, their marks and the address must not contradict the rows. */
  private putFiltersBack(failed: ShownFilters): void {
    if (!this.answered || this.answered.isLike(failed)) return;
    this.answered.putBack();
    this.filters.save();
    this.filters.updateRoute();
  }

  /** A list in a dialog is covered until it has loaded. The dialog on top may be another screen's. */
  private uncoverDialog(): void {
    const uncover = () => {
      const frame = this.dialogs.getLastActiveModalInstance()?.modalWrapper().nativeElement;
      if (frame && this.screen.contains(frame)) this.dialogs.hideLoader();
    };
    afterNextRender(uncover, { injector: this.injector });
  }
}
