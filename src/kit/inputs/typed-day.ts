/**
 * What a date field holds once it is whole: a day, or "" for none. Null while somebody types: then the day is incomplete,
 * or its year is one such as 0002.
 */
export function typedDay({ validity, value }: HTMLInputElement): string | null {
  return validity.badInput || value.startsWith('0') ? null : value;
}
