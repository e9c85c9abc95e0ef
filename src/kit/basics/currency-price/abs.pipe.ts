import { Pipe, type PipeTransform } from '@angular/core';

/** An amount without its sign; 0 for nothing. */
@Pipe({ name: 'abs' })
export class AbsPipe implements PipeTransform {
  transform(value: number | string | null | undefined): number {
    return Math.abs(Number(value ?? 0));
  }
}
