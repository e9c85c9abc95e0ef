import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Location } from '../../../records/business/location';
import type { Employee } from '../../../records/staff/employee';
import type { ScheduleEditor } from '../schedule-editor';

/** The body of both schedule pages: periods, grid and "Save". */
@Component({
  selector: 'app-schedule-board',
  standalone: false,
  templateUrl: './schedule-board.component.html',
  styleUrl: './schedule-board.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduleBoardComponent<Resource extends Employee | Location> {
  readonly editor = input.required<ScheduleEditor<Resource>>();
  readonly type = input<'monthly' | 'weekly'>('monthly');
  /** A translation key that stands in place of the grid: there is nobody to plan. */
  readonly nobody = input<string | null>(null);
  readonly clickedResource = output<{ resource: Resource; click: MouseEvent }>();
}
