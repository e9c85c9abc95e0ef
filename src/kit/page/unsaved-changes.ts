import { DestroyRef, inject, Injectable } from '@angular/core';

/** A page that holds what nobody has saved yet. */
export interface PageWithChanges {
  hasChanges(): boolean;
  /** Asks the user when there is anything to lose. */
  mayClose(): Promise<boolean>;
}

/** What the open page would lose. Whoever leaves it or makes it anew asks here first. */
@Injectable({ providedIn: 'root' })
export class UnsavedChanges {
  private page: PageWithChanges | null = null;

  /** Pages say it when they are created. */
  watch(page: PageWithChanges): void {
    this.page = page;
    inject(DestroyRef).onDestroy(() => {
      if (this.page === page) this.page = null;
    });
  }

  exist(): boolean {
    return Boolean(this.page?.hasChanges());
  }

  async mayBeDropped(): Promise<boolean> {
    return !this.page || this.page.mayClose();
  }
}
