/** For the menu of the bell. */
export { NotificationsListComponent } from '../list/notifications-list.component';
