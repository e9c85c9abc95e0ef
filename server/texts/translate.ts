import { Content } from '../http';
import { bulgarian } from './bulgarian';

export type Language = 'en' | 'bg';

const texts = new Map(Object.entries(bulgarian));

const patterns = [...texts]
  .filter(([english]) => english.includes('{'))
  .map(([english, text]) => {
    const source = english.replaceAll('.', '\\.').replace(/\{(\w+)\}/g, '(?<$1>.+)');
    return { pattern: new RegExp(`^${source}$`), text };
  });

/** The parts of an answer in which the server itself speaks. All else are the words of its users. */
const ownParts = ['message', 'errors', 'meta'];

/** The language that a request wants most; `header` is its "Accept-Language". */
export function languageOf(header = ''): Language {
  return /^bg\b/i.test(header) ? 'bg' : 'en';
}

/** The text itself where nobody has translated it. */
export function translate(english: string, language: Language): string {
  if (language === 'en') return english;
  const text = texts.get(english);
  if (text) return text;
  for (const { pattern, text } of patterns) {
    const values = pattern.exec(english)?.groups;
    if (!values) continue;
    return text.replace(/\{(\w+)\}/g, (_, place: string) => {
      const value = values[place]!;
      return place === 'field' ? translate(value, language) : value;
    });
  }
  return english;
}

/** The value with every text in it translated. */
export function translateAll<Value>(value: Value, language: Language): Value {
  const translated = (part: unknown): unknown => {
    if (typeof part === 'string') return translate(part, language);
    if (Array.isArray(part)) return part.map(translated);
    if (!part || typeof part !== 'object') return part;
    return Object.fromEntries(Object.entries(part).map(([name, inner]) => [name, translated(inner)]));
  };
  return translated(value) as Value;
}

/** The answer with what the server says in it translated. Documents and pages stay as they are. */
export function translateAnswer(answer: unknown, language: Language): unknown {
  if (typeof answer !== 'object' || !answer || answer instanceof Content) return answer;
  const parts = Object.entries(answer);
  return Object.fromEntries(
    parts.map(([name, part]) => [name, ownParts.includes(name) ? translateAll(part, language) : part]),
  );
}
