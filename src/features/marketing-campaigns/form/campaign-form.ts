import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import type { AudienceFilter } from '../../../records/messages/marketing-campaign';

const required = Validators.required.bind(Validators);

const between = (least: number, most: number): ValidatorFn[] => [
  required,
  Validators.minLength(least),
  Validators.maxLength(most),
];

/** What a message consists of on each channel. */
const templates: Record<string, () => Record<string, FormControl>> = {
  fcm: () => ({
    title: new FormControl('', between(10, 65)),
    body: new FormControl('', between(10, 255)),
  }),
  sms: () => ({
    transliterate: new FormControl(true, required),
    text: new FormControl('', [required, Validators.minLength(10)]),
  }),
  mail: () => ({
    subject: new FormControl('', between(10, 255)),
    greeting: new FormControl('', Validators.maxLength(255)),
    body: new FormControl('', between(10, 3000)),
  }),
};

/** The first wrong field in this order gives the toast its text. */
export function campaignForm() {
  const noRules: AudienceFilter = { filters: [], logic: 'or' };
  return new FormGroup({
    name: new FormControl('', required),
    date: new FormControl('', required),
    time: new FormControl('', required),
    audience_filter: new FormControl(noRules, { nonNullable: true }),
    active: new FormControl(true),
    template: templateForm(''),
  });
}

/** The message for a channel; one that nobody knows has no fields. */
export function templateForm(channel: string): FormGroup<Record<string, FormControl>> {
  return new FormGroup(templates[channel]?.() ?? {});
}
