import { FormControl, Validators, type ValidatorFn } from '@angular/forms';

/** A field of a template, as the server's rules describe it. */
export interface TemplateField {
  name: string;
  type: 'text' | 'textarea' | 'checkbox';
  /** A translation key. */
  help?: string;
  /** For the control. */
  rule: string;
}

const longTexts = ['body', 'text'];
const help: Record<string, string> = {
  transliterate:
    'Reduces the volume of the text by converting the Cyrillic alphabet in the text into Latin characters. Cyrillic messages are like 70 characters instead of 160.',
};

/** In the server's order. */
export function templateFields(rules: Record<string, string>): TemplateField[] {
  return Object.entries(rules).map(([name, rule]) => {
    const type = rule.includes('boolean') ? 'checkbox' : longTexts.includes(name) ? 'textarea' : 'text';
    return { name, type, rule, help: help[name] };
  });
}

export function createControl({ type, rule }: TemplateField): FormControl<string | boolean | null> {
  const validators: ValidatorFn[] = rule.includes('required') ? [Validators.required.bind(Validators)] : [];
  const [min, max] = [/min:(\d+)/, /max:(\d+)/].map((pattern) => pattern.exec(rule)?.[1]);
  // A switch has no length.
  if (min && type !== 'checkbox') validators.push(Validators.minLength(Number(min)));
  if (max && type !== 'checkbox') validators.push(Validators.maxLength(Number(max)));
  return new FormControl<string | boolean | null>(type === 'checkbox' ? false : null, validators);
}

/** "body" is labelled "Body", a translation key. */
export function labelOf({ name }: TemplateField): string {
  return name.charAt(0).toUpperCase() + name.slice(1);
}
