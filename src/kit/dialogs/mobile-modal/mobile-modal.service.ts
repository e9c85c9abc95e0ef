import { Injectable, signal } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import type { MobileModalComponent } from './mobile-modal.component';

/** The open phone frames, the newest last, and one loader flag that covers only the newest. */
@Injectable({ providedIn: 'root' })
export class MobileModalService {
  private readonly logger = new Logger('MobileModalService');
  private readonly activeModalInstances = signal<readonly MobileModalComponent[]>([]);
  private readonly loader = signal(false);

  constructor() {
    this.logger.debug('init');
  }

  showLoader(): void {
    this.logger.debug('showLoader');
    this.loader.set(true);
  }

  hideLoader(): void {
    this.logger.debug('hideLoader');
    this.loader.set(false);
  }

  /** Whether the frame in that place is covered. */
  hasLoader(index?: number): boolean {
    return this.loader() && index === this.activeModalInstances().length - 1;
  }

  /** The class of the scrolling element of the newest frame. Ask only while a frame is open. */
  getScrollableUniqueClass(): string {
    return this.getLastActiveModalInstance()!.scrollableUniqueClass;
  }

  getLastActiveModalInstance(): MobileModalComponent | undefined {
    return this.activeModalInstances().at(-1);
  }

  getListOfActiveModalsInstances(): readonly MobileModalComponent[] {
    return this.activeModalInstances();
  }

  addActiveModalInstance(frame: MobileModalComponent): void {
    this.activeModalInstances.update((frames) => [...frames, frame]);
  }

  deleteActiveModalInstance(frame: MobileModalComponent): void {
    this.activeModalInstances.update((frames) => frames.filter((other) => other !== frame));
  }
}
