import { afterNextRender, Directive, ElementRef, inject, untracked } from '@angular/core';
import { Router } from '@angular/router';

/** The title of each step of a page: `<h1 appStepTitle>`. A screen reader goes on here when the step changes. */
@Directive({ selector: '[appStepTitle]', host: { tabindex: '-1', '[style.outline]': '"none"' } })
export class StepTitleDirective {
  constructor() {
    // At the title of a page that is being opened Ionic starts by itself.
    if (untracked(inject(Router).currentNavigation)) return;
    const title = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => title.focus());
  }
}
