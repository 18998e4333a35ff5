import { Pipe, PipeTransform, signal } from '@angular/core';

const ROWS_PER_FRAME = 3;

/** Hands out a long list a few rows per frame, so that a slow phone answers taps while it draws fifty cards. */
@Pipe({ name: 'gradually', pure: false })
export class GraduallyPipe implements PipeTransform {
  /** Starts with a single row, because the first frame also has to draw the rest of the page. */
  private readonly count = signal(1);
  private isGrowing = false;

  transform<Row>(rows: Row[]): Row[] {
    if (rows.length <= this.count()) return rows;
    if (!this.isGrowing) {
      this.isGrowing = true;
      requestAnimationFrame(() => {
        this.isGrowing = false;
        this.count.update((count) => count + ROWS_PER_FRAME);
      });
    }
    return rows.slice(0, this.count());
  }
}
