/** Messages that a business sends, in the order of its settings. */
export const messageClasses = {
  clients: [
    'AppointmentCreatedNotification',
    'AppointmentReminderBeforeNotification',
    'AppointmentReminderAfterNotification',
    'AppointmentUpdatedNotification',
    'AppointmentCompletedNotification',
    'AppointmentClientStatusUpdatedNotification',
    'AppointmentClientOnlineStatusUpdatedNotification',
    'BirthdayNotification',
  ].map((name) => `App\\Notifications\\Clients\\${name}`),
  employees: [
    'AppointmentCreatedNotification',
    'AppointmentReminderBeforeNotification',
    'AppointmentReminderAfterNotification',
    'AppointmentUpdatedNotification',
  ].map((name) => `App\\Notifications\\Employees\\${name}`),
};

/**
 * Has to equal the last entry that messageClasses.clients builds: variablesOf compares the whole
 * string with it before leaving out the appointment and currency variables.
 */
export const birthdayGreeting = 'App\\Notifications\\Clients\\BirthdayNotification';
export const visitCompleted = 'App\\Notifications\\Clients\\AppointmentCompletedNotification';
/**
 * Stands in neither list of messageClasses, so code that goes through those lists does not meet
 * it, and no wording has a text under its last part.
 */
export const commissionEarned = 'App\\Notifications\\Employees\\CommissionCreatedNotification';
