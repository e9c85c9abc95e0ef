import { NgModule } from '@angular/core';
import { SharedModule } from '../../../record-kit/shared.module';
import { PendingListModule } from '../list/pending-list.module';
import { WaitingComponent } from './waiting.component';

/** For every module with a route to this page: filters, questions and texts are those of that module. */
@NgModule({
  declarations: [WaitingComponent],
  imports: [PendingListModule, SharedModule],
})
export class PendingClientsModule {}
