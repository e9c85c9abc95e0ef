/** How messages read in one language. */
export interface Wording {
  /**
   * Here :name is a slot of its own, not one of the variables. defaultTemplate puts
   * :client_first_name or :employee_first_name in its place, and compile then fills that in:
   * "Hello, :name!" becomes "Hello, :client_first_name!" and previews as "Hello, Laura!". Only the
   * first :name is replaced, and compile would leave a second one standing.
   */
  greeting: string;
  /** By the last part of the message's class. */
  texts: Record<string, string>;
  /** Placeholder → what it stands for and an example, which previews show. */
  variables: Record<string, [meaning: string, example: string]>;
}

/**
 * Serves every locale without a wording of its own, and compile when it is given none. Each
 * placeholder in a text needs its key under variables, or previews show it raw. The start of a key
 * matters too: variablesOf sorts by "appointment", "currency", "client" and "employee", so a new
 * variable with another beginning is offered for all messages. Client and employee messages whose
 * class names end alike share one text. The tests compare some of these examples literally.
 */
const english: Wording = {
  greeting: 'Hello, :name!',
  texts: {
    AppointmentCreatedNotification: 'Your visit is booked for :appointment_datetime at :location_name.',
    AppointmentReminderBeforeNotification: 'We look forward to seeing you on :appointment_datetime at :location_name.',
    AppointmentReminderAfterNotification: 'It is time for your next visit. Book it at :business_name.',
    AppointmentUpdatedNotification: 'Your visit has changed: :appointment_datetime, :appointment_services_names.',
    AppointmentCompletedNotification: 'Thank you for your visit. How did you like it?',
    AppointmentClientStatusUpdatedNotification: 'The state of your visit on :appointment_datetime has changed.',
    AppointmentClientOnlineStatusUpdatedNotification:
      'Your online booking for :appointment_datetime has been answered.',
    BirthdayNotification: 'Happy birthday, :client_first_name! Your :business_name team.',
  },
  variables: {
    appointment_clients_names: ['Names of all clients', 'Laura Minkova'],
    appointment_date: ['Day of the visit', '16 October'],
    appointment_datetime: ['Day and time of the visit', '16 October, 14:00'],
    appointment_id: ['Number of the visit', '1042'],
    appointment_services: ['Booked services with their times', '14:00 Root colour'],
    appointment_services_names: ['Names of the booked services', 'Root colour'],
    appointment_total_amount: ['What the visit costs', '64.00'],
    business_name: ['Name of the business', 'Studio Varnel'],
    client_first_name: ['First name of the client', 'Laura'],
    client_last_name: ['Last name of the client', 'Minkova'],
    currency_code: ['Code of the currency', 'EUR'],
    currency_name: ['Name of the currency', 'Euro'],
    employee_first_name: ['First name of the employee', 'Nadia'],
    employee_last_name: ['Last name of the employee', 'Kirova'],
    location_address: ['Street of the location', '12 Lake Street'],
    location_city: ['City of the location', 'Sofia'],
    location_country: ['Country of the location', 'Bulgaria'],
    location_name: ['Name of the location', 'Lake Street'],
    location_phone: ['Phone of the location', '+359 888123456'],
  },
};

/**
 * Needs the same keys as the English wording, and the placeholders stay untranslated: the Record
 * types accept any string, so a forgotten key shows up only as an undefined text or an unfilled
 * placeholder. Cyrillic letters leave room for 70 in a single SMS instead of 160; the reminder
 * after a visit takes 64 with its example filled in, so a few more words would make it two parts
 * unless it is transliterated.
 */
const bulgarian: Wording = {
  greeting: 'Здравейте, :name!',
  texts: {
    AppointmentCreatedNotification: 'Записахме Ви за :appointment_datetime в :location_name.',
    AppointmentReminderBeforeNotification: 'Очакваме Ви на :appointment_datetime в :location_name.',
    AppointmentReminderAfterNotification: 'Време е за следващото Ви посещение. Запишете се в :business_name.',
    AppointmentUpdatedNotification: 'Часът Ви е променен: :appointment_datetime, :appointment_services_names.',
    AppointmentCompletedNotification: 'Благодарим за посещението! Хареса ли Ви?',
    AppointmentClientStatusUpdatedNotification: 'Статусът на посещението Ви на :appointment_datetime е променен.',
    AppointmentClientOnlineStatusUpdatedNotification: 'Отговорихме на онлайн заявката Ви за :appointment_datetime.',
    BirthdayNotification: 'Честит рожден ден, :client_first_name! Екипът на :business_name',
  },
  variables: {
    appointment_clients_names: ['Имената на всички клиенти', 'Лора Минкова'],
    appointment_date: ['Денят на посещението', '16 октомври'],
    appointment_datetime: ['Денят и часът на посещението', '16 октомври, 14:00'],
    appointment_id: ['Номерът на посещението', '1042'],
    appointment_services: ['Запазените услуги с часовете им', '14:00 Боядисване'],
    appointment_services_names: ['Имената на запазените услуги', 'Боядисване'],
    appointment_total_amount: ['Цената на посещението', '64,00'],
    business_name: ['Името на бизнеса', 'Studio Varnel'],
    client_first_name: ['Името на клиента', 'Лора'],
    client_last_name: ['Фамилията на клиента', 'Минкова'],
    currency_code: ['Кодът на валутата', 'EUR'],
    currency_name: ['Името на валутата', 'Евро'],
    employee_first_name: ['Името на служителя', 'Надя'],
    employee_last_name: ['Фамилията на служителя', 'Кирова'],
    location_address: ['Адресът на локацията', 'ул. „Езерна“ 12'],
    location_city: ['Градът на локацията', 'София'],
    location_country: ['Държавата на локацията', 'България'],
    location_name: ['Името на локацията', 'Lake Street'],
    location_phone: ['Телефонът на локацията', '+359 888123456'],
  },
};

/** English where nobody has written the messages in the language. */
export function wordingIn(locale: unknown): Wording {
  // Only the exact string "bg" matches; "BG", "bg-BG", null or undefined give English, so callers
  // can pass an attribute unchecked. The shared object itself is returned, not a copy, and
  // changing it would change the wording for later callers.
  return locale === 'bg' ? bulgarian : english;
}
