/** Digits of the business's clock on a day; `time` is "HH:mm" or minutes since midnight. */
export function at(day: string, time: string | number): string {
  if (typeof time === 'string') return `${day}T${time}:00.000Z`;
  return `${day}T${two(Math.floor(time / 60))}:${two(time % 60)}:00.000Z`;
}

const two = (number: number) => (number < 10 ? `0${number}` : String(number));

/** "09:30" as minutes since midnight. */
export function minutesOf(time: string): number {
  return Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
}
