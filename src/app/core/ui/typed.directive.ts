import { Directive, ElementRef, inject, input } from '@angular/core';
import { sanitize } from '../common/sanitizer.service';

/** Changes a text as it is typed: `<ion-input [appTyped]="capitals" />`. The cursor stays where it was. */
@Directive({ selector: 'ion-input[appTyped]' })
export class TypedDirective {
  readonly appTyped = input.required<(text: string) => string>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // In the capture phase, so that the field and the form only ever see the changed text.
    host.addEventListener('input', ({ target }) => this.change(target as HTMLInputElement), {
      capture: true,
    });
  }

  private change(field: HTMLInputElement): void {
    const text = this.appTyped()(field.value);
    if (text === field.value) return;
    const before = field.value.slice(0, field.selectionEnd ?? undefined);
    field.value = text;
    const at = this.appTyped()(before).length;
    if (field.selectionEnd !== null) field.setSelectionRange(at, at);
  }
}

export const capitals = (text: string) => text.toUpperCase();
/** A person's name, as the claims take it. */
export const nameLetters = (text: string) => sanitize(text.toUpperCase(), 'soloLetras');
