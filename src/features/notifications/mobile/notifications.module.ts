import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { NotificationsListComponent } from '../list/notifications-list.component';

const routes: Routes = [{ path: '', component: NotificationsListComponent, data: { title: 'Notifications' } }];

/** What a phone tells its user, and how the business writes to its clients. */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  providers: [translationForChild('notifications', LayoutEnum.mobile)],
})
export class NotificationsModule {}
