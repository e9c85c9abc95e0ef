/*
 * Turns raw values into short display texts or numbers for templates.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Translator } from './translator';

@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  /**
   * The dots come on top of the limit: "abcdef" with 3 gives "abc...".
   */
  transform(text: string, limit: number): string {
    return text.length > limit ? `${text.slice(0, limit)}...` : text;
  }
}

/** The whole number at the start of a text; 0 for nothing. */
@Pipe({ name: 'integer' })
export class IntegerPipe implements PipeTransform {
  /**
   * "12px" gives 12, while a text without a leading number gives NaN.
   */
  transform(value: unknown): number {
    return value ? parseInt(String(value), 10) : 0;
  }
}

/** Minutes as hours and minutes: "1h 30min". */
@Pipe({ name: 'convertDuration', pure: false })
export class ConvertDurationPipe implements PipeTransform {
  /**
   * The units depend on the language, which can change while the duration stays the same.
   */
  private readonly translator = inject(Translator);

  transform(duration: number | string): string {
    // 90 gives "1h 30min", 120 gives "2h 0min", and 45 leaves the hours out.
    const total = Number(duration);
    const hours = Math.floor(total / 60);
    const minutes = `${hours > 0 ? total % 60 : total}${this.translator.translate('min')}`;
    return hours > 0 ? `${hours}${this.translator.translate('h')} ${minutes}` : minutes;
  }
}
