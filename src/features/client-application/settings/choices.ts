/**
 * Lists the options that the settings form offers, each a value to store with the title to show. A
 * control finds its option by strict comparison, so a default such as '1' or 'waiting' has to
 * appear here with the same type.
 */
interface Choice {
  /** Compared strictly: ids are texts, minutes are numbers. */
  value: string | number;
  /** A translation key. */
  title: string;
}

/**
 * All times below are counted in minutes: 2 hours are 2 * 60 = 120, and 7 days are 7 * 1440 =
 * 10080.
 */
const minutesIn = { hour: 60, day: 1440 };

/**
 * Identifies an option by its value alone, so no value may appear twice within one list.
 */
export const readChoice = (_index: number, { value }: Choice): string | number => value;

/**
 * `satisfies` checks each entry against `Choice` but keeps the names of the lists known to the
 * compiler, which a plain `Record` type would widen to any text.
 */
export const choices = {
  newAppointmentStatus: [
    { value: '1', title: 'Waiting' },
    { value: '2', title: 'Confirmed' },
    { value: '7', title: 'Cancelled' },
  ],
  newClientStatus: [
    { value: 'waiting', title: 'Pending' },
    { value: 'approved', title: 'Approved' },
    { value: 'not_approved', title: 'Not approved' },
  ],
  timeSlotSteps: [
    { value: 15, title: '15min' },
    { value: 30, title: '30min' },
    { value: 60, title: '60min' },
  ],
  timeBeforeClientMakesAppointment: [
    { value: 0, title: 'Right away' },
    { value: 30, title: 'No less than 30 minutes in advance' },
    { value: minutesIn.hour, title: 'No less than 1 hour in advance' },
    { value: 2 * minutesIn.hour, title: 'No less than 2 hours in advance' },
    { value: 6 * minutesIn.hour, title: 'No less than 6 hours in advance' },
    { value: 12 * minutesIn.hour, title: 'No less than 12 hours in advance' },
    { value: minutesIn.day, title: 'No less than 1 day in advance' },
    { value: 7 * minutesIn.day, title: 'No less than 7 days in advance' },
  ],
  availableAppointmentsInFuture: [
    { value: 7 * minutesIn.day, title: 'Up to 7 days ahead' },
    { value: 14 * minutesIn.day, title: 'Up to 14 days ahead' },
    { value: 30 * minutesIn.day, title: 'Up to 1 month ahead' },
    { value: 60 * minutesIn.day, title: 'Up to 2 months ahead' },
    { value: 90 * minutesIn.day, title: 'Up to 3 months ahead' },
    { value: 180 * minutesIn.day, title: 'Up to 6 months ahead' },
    { value: 365 * minutesIn.day, title: 'Up to 1 year ahead' },
  ],
  servicesSuitableFor: [
    { value: 'everyone', title: 'Everyone' },
    { value: 'male', title: 'Male' },
    { value: 'female', title: 'Female' },
  ],
  newAppointmentNotificationEmployeeType: [
    { value: 'none', title: 'None' },
    { value: 'selected', title: 'Selected employees' },
    { value: 'related', title: 'Service Provider' },
  ],
} satisfies Record<string, Choice[]>;
