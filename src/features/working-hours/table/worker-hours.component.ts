import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { TranslatePipe } from '../../../core/texts/translator';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { Location } from '../../../records/business/location';
import { Employee } from '../../../records/staff/employee';
import { periodKey, type Schedule, type ShiftPeriod } from '../schedule';
import type { DayColumn } from './day-column';
import { nearView } from './near-view';

export interface MarkedDays {
  period: ShiftPeriod;
  days: string[];
  isWorked: boolean;
}

/** The boxes of one employee or location. Only those near the visible part are drawn: a salon can have thousands. */
@Component({
  selector: 'app-worker-hours',
  imports: [AvatarComponent, IconComponent, NgbTooltip, TranslatePipe],
  templateUrl: './worker-hours.component.html',
  styleUrl: './worker-hours.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'group',
    '[attr.aria-label]': 'name()',
    '[class.desktop]': 'desktop()',
    '[style.--periods]': 'periods().length',
    '[style.--days]': 'days().length',
  },
})
export class WorkerHoursComponent {
  readonly resource = input.required<Employee | Location>();
  readonly periods = input.required<readonly ShiftPeriod[]>();
  readonly days = input.required<readonly DayColumn[]>();
  readonly marks = input<Schedule[string]>();
  readonly desktop = input(false);

  readonly marked = output<MarkedDays>();
  readonly copyPressed = output<{ period: ShiftPeriod; click: MouseEvent }>();
  readonly namePressed = output<MouseEvent>();

  protected readonly icons = IconsEnum;
  protected readonly isNear = nearView();
  protected readonly employee = computed(() => {
    const resource = this.resource();
    return resource instanceof Employee ? resource : null;
  });
  protected readonly name = computed(() => this.employee()?.names() ?? (this.resource() as Location).attributes.name);
  protected readonly rows = computed(() =>
    this.periods().map((period) => {
      const marks = this.marks()?.[periodKey(period)] ?? {};
      return { period, marks, isFull: this.days().every(({ day }) => marks[day]) };
    }),
  );

  protected mark(period: ShiftPeriod, { day }: DayColumn, box: EventTarget | null): void {
    this.marked.emit({ period, days: [day], isWorked: (box as HTMLInputElement).checked });
  }

  protected markAll(period: ShiftPeriod, isWorked: boolean): void {
    this.marked.emit({ period, days: this.days().map(({ day }) => day), isWorked });
  }
}
