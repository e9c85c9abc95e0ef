/*
 * Keeps the fold state of the menu beside a report, and which of its subjects are opened. One
 * computed decides whether the menu is folded: in a narrow window from a passing signal, otherwise
 * from a flag that is kept in storage. The flag is read once on creation, and a change of it is
 * followed, after the folding time, by a resize event for whoever measures the layout.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { IsActiveMatchOptions } from '@angular/router';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { narrowWindow } from '../../../core/platform/narrow-window';
import { StorageService } from '../../../core/storage/storage.service';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { NavigationItem } from '../../../kit/page/navigation-item';
import { ReportsNavigation } from '../shared/reports-navigation';

const foldKey = 'reports-menu-fold';
const namespace = 'reports-wrapper';
/** Until the folding has ended and pages can measure again. */
const foldingTime = 300;

/** The frame of a report on desktops: the menu of all reports beside it. */
@Component({
  selector: 'vn-reports-wrapper',
  standalone: false,
  templateUrl: './reports-wrapper.component.html',
  styleUrl: './reports-wrapper.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsWrapperComponent {
  private readonly logger = new Logger('vn-reports-wrapper');
  private readonly storage = inject(StorageService);
  private readonly events = inject(EventQueueService);

  protected readonly icons = IconsEnum;
  /**
   * Entries without children have nothing to open and are left out.
   */
  protected readonly subjects = ReportsNavigation.filter(({ children }) => children);
  /** A report stays marked whatever its address says of filters. */
  protected readonly whateverFilters: IsActiveMatchOptions = {
    paths: 'exact',
    queryParams: 'ignored',
    fragment: 'ignored',
    matrixParams: 'ignored',
  };
  private readonly isNarrow = narrowWindow(700);
  /** In a narrow window the menu lies over the report until one is chosen. */
  private readonly liesOver = signal(false);
  private readonly foldFlag = signal(false);
  /**
   * The menu starts folded in a narrow window (liesOver false gives true) and unfolded in a wide
   * one (foldFlag false gives false). Neither signal changes the other, so the wide choice
   * survives a spell of narrowness.
   */
  protected readonly menuFolded = computed(() => (this.isNarrow() ? !this.liesOver() : this.foldFlag()));
  /**
   * Holds the closed ones rather than the opened, so every subject starts opened.
   */
  private readonly closed = signal<readonly NavigationItem[]>([]);

  constructor() {
    this.readFold().catch((err: unknown) => this.logger.error('err', err));
  }

  protected isOpened(subject: NavigationItem): boolean {
    return !this.closed().includes(subject);
  }

  protected toggle(subject: NavigationItem): void {
    // A new array each time, since a signal takes the same array for no change.
    this.closed.update((closed) =>
      closed.includes(subject) ? closed.filter((other) => other !== subject) : [...closed, subject],
    );
  }

  protected async categoryMenuToggle(): Promise<void> {
    // Laying the menu over the report is neither stored nor announced.
    if (this.isNarrow()) return this.liesOver.update((isOpen) => !isOpen);
    this.foldFlag.update((isFolded) => !isFolded);
    this.announceWidth();
    await this.storage.set(foldKey, this.foldFlag(), namespace);
  }

  protected uncover(): void {
    this.liesOver.set(false);
  }

  private async readFold(): Promise<void> {
    // With nothing stored the default is false, which the flag already has, so no resize is
    // announced.
    if (!(await this.storage.get(foldKey, false, namespace))) return;
    this.foldFlag.set(true);
    this.announceWidth();
  }

  private announceWidth(): void {
    setTimeout(() => this.events.publish(AppEventsEnum.layoutResized), foldingTime);
  }
}
