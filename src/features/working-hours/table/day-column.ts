/** A day of the grid as it is shown. */
export interface DayColumn {
  /** "2024-05-14" */
  day: string;
  /** "Tue" */
  weekday: string;
  /** "14"; none in weekly hours. */
  date: string;
  isWeekend: boolean;
}
