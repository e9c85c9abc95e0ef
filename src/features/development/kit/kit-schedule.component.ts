/*
 * Draws a month of shifts for 20 or 200 made-up employees. The people are built once with the
 * component, and a press takes the first of them, derives a plan and sets both signals. The table
 * exists while there are employees, so "Empty" removes it and the next press draws it from the
 * start.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import { ScheduleMonth, type ShiftPeriod } from '../../working-hours/schedule';
import { planOf } from '../../working-hours/schedule-plan';
import { WorkingHoursTableComponent } from '../../working-hours/table/working-hours-table.component';

/**
 * Three periods that follow one another without a gap, from 08:00 to 20:00.
 */
const periods: ShiftPeriod[] = [
  ['08:00', '12:00'],
  ['12:00', '16:00'],
  ['16:00', '20:00'],
];

/** The shifts of a month for few people and for many, to measure how long they take to draw and to mark. */
@Component({
  selector: 'app-kit-schedule',
  imports: [FormButtonComponent, WorkingHoursTableComponent],
  template: `
    @for (count of [20, 200]; track count) {
      <vn-form-button (click)="show(count)">{{ count }} employees</vn-form-button>
    }
    <vn-form-button color="secondary" (click)="show(0)">Empty</vn-form-button>
    <div class="page">
      @if (employees().length) {
        <vn-form-working-hours-table
          desktop
          notFound="Nothing"
          [days]="days"
          [resources]="employees()"
          [(plan)]="plan"
        />
      }
    </div>
  `,
  styles: `
    .page {
      height: 800px;
      overflow-y: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitScheduleComponent {
  /**
   * A fixed month, so measurements on different days draw the same number of columns.
   */
  protected readonly days = new ScheduleMonth('2024-05-01').days();
  protected readonly employees = signal<readonly Employee[]>([]);
  protected readonly plan = signal(planOf([], periods));
  /**
   * Must stand above team, whose initial value calls it.
   */
  private readonly service = inject(EmployeesService);
  /** Records take time too, so they are there before anybody measures. */
  private readonly team = Array.from({ length: 200 }, (_, index) => {
    const employee = this.service.partOf(String(index + 1));
    Object.assign(employee.attributes, { first_name: 'Ana', last_name: String(index + 1), email: null });
    return employee;
  });

  /** Everybody works the first period of each day. */
  protected show(count: number): void {
    // The times equal the first of the periods and have to change with it. The list is made once
    // per press and shared by the people in it.
    const shifts = this.days.map((day) => ({ day, start: '08:00', end: '12:00' }));
    this.plan.set(
      planOf(
        this.team.slice(0, count).map(({ id }) => ({ id, shifts })),
        periods,
      ),
    );
    // Both signals are set in the same handler, so the table is drawn with people and plan that
    // belong together.
    this.employees.set(this.team.slice(0, count));
  }
}
