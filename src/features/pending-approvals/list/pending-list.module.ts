/*
 * Offers the phone cards of a pending list to the modules of both pages.
 */
import { NgModule } from '@angular/core';
import { SharedModule } from '../../../record-kit/shared.module';
import { PendingCardsComponent } from './pending-cards.component';

@NgModule({
  declarations: [PendingCardsComponent],
  imports: [SharedModule],
  exports: [PendingCardsComponent],
})
export class PendingListModule {}
