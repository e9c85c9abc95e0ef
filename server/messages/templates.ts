import { latin } from '../documents/latin';
import { birthdayGreeting, messageClasses } from './classes';
import { smsParts } from './prices';
import { wordingIn, type Wording } from './wordings';

type Settings = Record<string, unknown>;

/** What each channel's template consists of, and what each field has to hold. */
export const templateFields: Record<string, Record<string, string>> = {
  mail: { subject: 'required|min:3|max:255', greeting: 'required|max:255', body: 'required|min:10|max:5000' },
  sms: { text: 'required|min:10|max:1000', transliterate: 'boolean' },
  fcm: { title: 'required|min:3|max:100', body: 'required|max:255' },
};

/** The variables of a message: greetings know no visit, and only messages to employees name the employee. */
export function variablesOf(notification: string, { variables }: Wording): Record<string, string> {
  const isForEmployee = messageClasses.employees.includes(notification);
  const left = Object.entries(variables).filter(([name]) => {
    if (notification === birthdayGreeting && /^(appointment|currency)/.test(name)) return false;
    return isForEmployee ? !name.startsWith('client') : !name.startsWith('employee');
  });
  return Object.fromEntries(left.map(([name, [meaning]]) => [name, `<em>${meaning}</em>`]));
}

/** What goes out while the business has no text of its own. */
export function defaultTemplate(notification: string, channel: string, { greeting, texts }: Wording): Settings {
  const text = texts[notification.split('\\').at(-1)!];
  const name = messageClasses.employees.includes(notification) ? ':employee_first_name' : ':client_first_name';
  if (channel === 'sms') return { text };
  if (channel === 'fcm') return { title: ':business_name', body: text };
  return { subject: ':business_name', greeting: greeting.replace(':name', name), body: text };
}

/** The message with examples in place of its variables, in the form of its channel, and the SMS that it takes. */
export function compile(channel: string, settings: Settings, { variables } = wordingIn('en')) {
  const read = (name: string) =>
    String(settings[name] ?? '').replace(/:(\w+)/g, (whole, variable: string) => variables[variable]?.[1] ?? whole);
  if (channel === 'sms') {
    const text = settings['transliterate'] ? latin(read('text')) : read('text');
    return { preview: text, parts: smsParts(text) };
  }
  if (channel === 'fcm') return { preview: { notification: { title: read('title'), body: read('body') } }, parts: 0 };
  return { preview: { subject: read('subject'), greeting: read('greeting'), introLines: [read('body')] }, parts: 0 };
}
