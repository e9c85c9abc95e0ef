import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TopMenuService } from '../../core/lazy-loading/top-menu.service';

/** The page that everybody starts on. So far it has only its title. */
@Component({
  selector: 'app-calendar',
  standalone: false,
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarComponent {
  constructor() {
    inject(TopMenuService).setTitle('Calendar');
  }
}
