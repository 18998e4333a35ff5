import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/**
 * The first and last value that a date field's calendar offers; `formField` allows no `min` and `max` beside it. Some
 * phones ignore them, so the form checks them too.
 */
@Directive({ selector: 'ion-input[appDateLimits]' })
export class DateLimitsDirective {
  readonly appDateLimits = input.required<{ min?: string; max: string }>();

  constructor() {
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      for (const [name, value] of Object.entries(this.appDateLimits()))
        field.setAttribute(name, value);
    });
  }
}
