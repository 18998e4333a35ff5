import { Component, computed, input } from '@angular/core';
import { create } from 'qrcode';

/** The width of the white border that a scanner needs, in squares of the code. */
const MARGIN = 4;

/** A QR code. It is drawn by the app, not a picture file, because its address is a setting of the build. */
@Component({
  selector: 'app-qr-code',
  styles: 'svg { display: block; background: #fff }',
  template: `
    <svg aria-hidden="true" shape-rendering="crispEdges" [attr.viewBox]="code().box">
      <path [attr.d]="code().path" />
    </svg>
  `,
})
export class QrCodeComponent {
  readonly text = input.required<string>();

  protected readonly code = computed(() => {
    const { data, size } = create(this.text()).modules;
    const squares = Array.from(data, (isDark, n) =>
      isDark ? `M${(n % size) + MARGIN} ${Math.floor(n / size) + MARGIN}h1v1h-1z` : '',
    );
    return { box: `0 0 ${size + 2 * MARGIN} ${size + 2 * MARGIN}`, path: squares.join('') };
  });
}
