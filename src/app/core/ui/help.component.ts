import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import questionBold from '@phosphor-icons/core/bold/question-bold.svg';
import { useIcons } from './icons';
import { Task, task } from './task';
import { Windows } from './windows.service';

useIcons({ questionBold });

@Component({
  selector: 'app-help',
  imports: [IonButton, TranslatePipe],
  styles: `
    :host {
      text-align: center;
    }
  `,
  template: `
    <h2>{{ heading() | translate }}</h2>
    <p [innerHTML]="message() | translate"></p>
    <ion-button (click)="modals.dismiss()">{{ 'COMMON.OK' | translate }}</ion-button>
  `,
})
class HelpComponent {
  readonly heading = input.required<string>();
  /** May hold a picture of assets/tootltips. */
  readonly message = input.required<string>();
  protected readonly modals = inject(ModalController);
}

/** A sheet that explains a field or a photo: `readonly help = helpSheet();` and `help(title, message)`, both keys. */
export function helpSheet(): Task<[heading: string, message: string]> {
  const windows = inject(Windows);
  return task((heading, message) =>
    windows.sheet(HelpComponent, heading, { componentProps: { heading, message } }),
  );
}

/** The question mark that opens such a sheet; in a field: `<app-help-button slot="end" heading="KEY" message="KEY" />` */
@Component({
  selector: 'app-help-button',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <ion-button
      fill="clear"
      size="small"
      [attr.aria-label]="heading() | translate"
      (click)="help(heading(), message())"
    >
      <ion-icon slot="icon-only" name="question-bold" aria-hidden="true" />
    </ion-button>
  `,
})
export class HelpButtonComponent {
  readonly heading = input.required<string>();
  readonly message = input.required<string>();
  protected readonly help = helpSheet();
}
