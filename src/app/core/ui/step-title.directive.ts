import { afterNextRender, Directive, ElementRef, inject, untracked } from '@angular/core';
import { Router } from '@angular/router';

/** The title of each step of a page: `<h1 appStepTitle>`. It takes the focus when the step changes, for screen readers. */
@Directive({ selector: '[appStepTitle]', host: { tabindex: '-1', '[style.outline]': '"none"' } })
export class StepTitleDirective {
  constructor() {
    // While a page opens, Ionic focuses its title.
    if (untracked(inject(Router).currentNavigation)) return;
    const title = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => title.focus());
  }
}
