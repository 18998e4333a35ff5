import { Injectable } from '@angular/core';
import { followLink } from './link';

/**
 * What is dialled of a number as people write it. An extension in words is left out, since its digits would make
 * another number; after a comma it follows a pause, as the dialler expects.
 */
export function digitsToDial(number: string): string {
  const [main = ''] = /[\d+*#][^\p{L}/]*/u.exec(number) ?? [];
  return main.replace(/[^\d+*#,;]|[,;]\D*$/g, '');
}

@Injectable({ providedIn: 'root' })
export class Dialler {
  call(number: string): void {
    followLink(`tel:${digitsToDial(number)}`);
  }
}
