/** Takes the queries out of the addresses in a text: they hold what staff search for, such as names of clients. */
export function withoutQuery(text: string): string {
  return text.replace(/\?[^\s"'\\]*=[^\s"'\\]*/g, '');
}
