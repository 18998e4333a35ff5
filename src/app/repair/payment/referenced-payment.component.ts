import { Component, computed, effect, ElementRef, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import JsBarcode from 'jsbarcode';
import { Deductible, generarReferenciaDeducible } from './reference';

/** A deductible's payment reference, as a barcode for a bank or a shop. */
@Component({
  selector: 'app-referenced-payment',
  imports: [TranslatePipe],
  host: { class: 'stack' },
  styles: `
    figure {
      justify-items: center;
      gap: 0;
      margin: 0;
      font: var(--font-strong);
    }
    svg {
      max-width: 100%;
    }
  `,
  template: `
    <h1>{{ 'REFERENCED_PAYMENT.TITLE' | translate }}</h1>
    <p>{{ 'REFERENCED_PAYMENT.SUBTITLE' | translate }}</p>
    <p>{{ 'REFERENCED_PAYMENT.INSTRUCTIONS' | translate }}</p>
    @if (referencia(); as referencia) {
      <figure class="card">
        <svg #barcode aria-hidden="true"></svg>
        <figcaption>{{ referencia }}</figcaption>
      </figure>
    } @else {
      <p class="card warn">{{ 'REFERENCED_PAYMENT.NO_REFERENCE' | translate }}</p>
    }
  `,
})
export class ReferencedPaymentComponent {
  readonly policyObject = input.required<Deductible>();

  private readonly barcode = viewChild<ElementRef<SVGElement>>('barcode');

  protected readonly referencia = computed(() => {
    try {
      return generarReferenciaDeducible(this.policyObject(), new Date());
    } catch (error) {
      console.warn(error);
      return undefined;
    }
  });

  constructor() {
    effect(() => {
      const svg = this.barcode()?.nativeElement;
      const value = this.referencia();
      const look = { width: 2, height: 80, background: 'transparent', displayValue: false };
      if (svg && value) JsBarcode(svg, value, { format: 'CODE128', ...look });
    });
  }
}
