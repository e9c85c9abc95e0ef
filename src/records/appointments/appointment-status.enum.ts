/** The ids of the appointment statuses on the server. */
export enum AppointmentStatusEnum {
  New = 1,
  Confirmed = 2,
  Arrived = 3,
  InProgress = 4,
  Served = 5,
  NoShow = 6,
  Cancelled = 7,
  Completed = 8,
  ClientCancelled = 9,
}
