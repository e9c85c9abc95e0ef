import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageTitleComponent } from '../../core/shell/page-title.component';

/** The page that everybody starts on. So far it has only its title. */
@Component({
  selector: 'app-calendar',
  imports: [PageTitleComponent],
  template: '<vn-page-title title="Calendar" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarComponent {}
