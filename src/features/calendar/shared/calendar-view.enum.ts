export enum CalendarViewEnum {
  /** One day with a column for each employee or resource. */
  resourceTimeGridDay = 'resourceTimeGridDay',
  /** One week, each day split into these columns. */
  resourceTimeGridWeek = 'resourceTimeGridWeek',
  listDay = 'listDay',
  listWeek = 'listWeek',
}

/** What the columns of the calendar stand for. */
export enum CalendarViewByEnum {
  employees = 'employees',
  resources = 'resources',
}
