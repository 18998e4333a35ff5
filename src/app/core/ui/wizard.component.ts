import { Component, ElementRef, input, output, viewChild } from '@angular/core';
import { FieldTree } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { MainButtonComponent } from './main-button.component';
import { StepsComponent } from './steps.component';

let lastId = 0;

/**
 * What stands below the header in a form of one step or several: the progress, the step's fields and its button.
 * `policies/add/` is the example to copy.
 *
 *     <app-wizard [at]="2" [of]="4" [form]="draft.driver" button="COMMON.CONTINUE" [busy]="send.busy()" (next)="send()">
 *       <app-driver-step />
 *       <ion-button footer fill="outline">...</ion-button>
 *     </app-wizard>
 */
@Component({
  selector: 'app-wizard',
  imports: [IonContent, IonFooter, MainButtonComponent, StepsComponent, TranslatePipe],
  styles: `
    :host {
      display: contents;
    }
    form[inert] {
      opacity: 0.5;
    }
    /* Grey until all is filled in. It still answers a tap, by showing what is missing. */
    .incomplete {
      --ion-color-primary: var(--line);
      --ion-color-primary-contrast: var(--ink-soft);
    }
  `,
  template: `
    <ion-content class="page">
      @if (of() > 1) {
        <app-steps [at]="at()" [of]="of()" />
      }
      <form
        #fields
        class="stack"
        novalidate
        [id]="id"
        [inert]="sending()"
        (submit)="submit($event)"
      >
        <ng-content />
      </form>
    </ion-content>
    <ion-footer>
      <app-main-button
        type="submit"
        [form]="id"
        [class.incomplete]="form()?.()?.invalid()"
        [disabled]="disabled()"
        [busy]="busy() || sending()"
        [waiting]="sending() ? 'COMMON.SENDING' : waiting()"
      >
        {{ button() | translate }}
      </app-main-button>
      <ng-content select="[footer]" />
    </ion-footer>
  `,
})
export class WizardComponent {
  /** A form of one step shows no progress. */
  readonly at = input(1);
  readonly of = input(1);
  /** The fields of the step that is shown, if it has any. */
  readonly form = input<FieldTree<unknown>>();
  /** The key of the button's text. */
  readonly button = input.required<string>();
  readonly busy = input(false);
  /** The key of the button's text while it is busy. */
  readonly waiting = input('COMMON.SENDING');
  /** What this form belongs to is on its way: a change would not be sent, so the fields take none. */
  readonly sending = input(false);
  /** In place of `form`, where the button takes no tap until all is filled in. */
  readonly disabled = input(false);
  /** Every tap on the button, also with a field missing: for analytics. */
  readonly pressed = output();
  /** The button was tapped and the step's fields are valid. */
  readonly next = output();

  protected readonly id = `wizard-${++lastId}`;
  private readonly fields = viewChild.required<ElementRef<HTMLFormElement>>('fields');

  protected submit(event: Event): void {
    event.preventDefault();
    if (this.busy() || this.sending() || this.disabled()) return;
    this.pressed.emit();
    const form = this.form()?.();
    form?.markAsTouched();
    if (!form?.invalid()) return this.next.emit();
    // On a small phone the missing field may be out of sight.
    this.fields().nativeElement.querySelector('.ng-invalid')?.scrollIntoView({ block: 'center' });
  }
}
