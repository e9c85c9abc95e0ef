/*
 * Sets the title of the top menu when it is created; its template is empty, so it draws nothing
 * itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TopMenuService } from '../../../core/lazy-loading/top-menu.service';

@Component({
  selector: 'app-list',
  standalone: false,
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopClientsListComponent {
  constructor() {
    inject(TopMenuService).setTitle('Clients');
  }
}
