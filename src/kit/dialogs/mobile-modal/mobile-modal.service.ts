import { Injectable, signal } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { FrameCover } from '../frame-cover';
import type { MobileModalComponent } from './mobile-modal.component';

/** The open phone frames, the newest last, and one loader flag that covers only the newest. */
@Injectable({ providedIn: 'root' })
export class MobileModalService extends FrameCover {
  private readonly logger = new Logger('MobileModalService');
  private readonly activeModalInstances = signal<readonly MobileModalComponent[]>([]);

  constructor() {
    super();
    this.logger.debug('init');
  }

  override showLoader(): void {
    this.logger.debug('showLoader');
    super.showLoader();
  }

  override hideLoader(): void {
    this.logger.debug('hideLoader');
    super.hideLoader();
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
