import { Injectable } from '@angular/core';
import { followLink } from './link';

@Injectable({ providedIn: 'root' })
export class Dialler {
  call(number: string): void {
    followLink(`tel:${number.replace(/[^\d+*#,;]/g, '')}`);
  }
}
