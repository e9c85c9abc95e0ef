import { latin } from '../documents/latin';
import { birthdayGreeting, messageClasses, visitCompleted } from './classes';
import { smsParts } from './prices';

type Settings = Record<string, unknown>;

/** What each channel's template consists of, and what each field has to hold. */
export const templateFields: Record<string, Record<string, string>> = {
  mail: { subject: 'required|min:3|max:255', greeting: 'required|max:255', body: 'required|min:10|max:5000' },
  sms: { text: 'required|min:10|max:1000', transliterate: 'boolean' },
  fcm: { title: 'required|min:3|max:100', body: 'required|max:255' },
};

/** Placeholder → what it stands for and an example, which previews show. */
const variables: Record<string, [meaning: string, example: string]> = {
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
};

const texts: Record<string, string> = {
  AppointmentCreatedNotification: 'Your visit is booked for :appointment_datetime at :location_name.',
  AppointmentReminderBeforeNotification: 'We look forward to seeing you on :appointment_datetime at :location_name.',
  AppointmentReminderAfterNotification: 'It is time for your next visit. Book it at :business_name.',
  AppointmentUpdatedNotification: 'Your visit has changed: :appointment_datetime, :appointment_services_names.',
  AppointmentClientStatusUpdatedNotification: 'The state of your visit on :appointment_datetime has changed.',
  AppointmentClientOnlineStatusUpdatedNotification: 'Your online booking for :appointment_datetime has been answered.',
};

/** The variables of a message: greetings know no visit, and only messages to employees name the employee. */
export function variablesOf(notification: string): Record<string, string> {
  const isForEmployee = messageClasses.employees.includes(notification);
  const left = Object.entries(variables).filter(([name]) => {
    if (notification === birthdayGreeting && /^(appointment|currency)/.test(name)) return false;
    return isForEmployee ? !name.startsWith('client') : !name.startsWith('employee');
  });
  return Object.fromEntries(left.map(([name, [meaning]]) => [name, `<em>${meaning}</em>`]));
}

/** What goes out while the business has no text of its own. */
export function defaultTemplate(notification: string, channel: string): Settings {
  const name = notification.split('\\').at(-1)!;
  const text =
    notification === birthdayGreeting
      ? 'Happy birthday, :client_first_name! Your :business_name team.'
      : notification === visitCompleted
        ? 'Thank you for your visit. How did you like it?'
        : texts[name];
  const greeting = messageClasses.employees.includes(notification) ? ':employee_first_name' : ':client_first_name';
  if (channel === 'sms') return { text };
  if (channel === 'fcm') return { title: ':business_name', body: text };
  return { subject: ':business_name', greeting: `Hello, ${greeting}!`, body: text };
}

/** The message with examples in place of its variables, in the form of its channel, and the SMS that it takes. */
export function compile(channel: string, settings: Settings) {
  const read = (name: string) =>
    String(settings[name] ?? '').replace(/:(\w+)/g, (whole, variable: string) => variables[variable]?.[1] ?? whole);
  if (channel === 'sms') {
    const text = settings['transliterate'] ? latin(read('text')) : read('text');
    return { preview: text, parts: smsParts(text) };
  }
  if (channel === 'fcm') return { preview: { notification: { title: read('title'), body: read('body') } }, parts: 0 };
  return { preview: { subject: read('subject'), greeting: read('greeting'), introLines: [read('body')] }, parts: 0 };
}
