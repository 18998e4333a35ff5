import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { Task, task } from './task';
import { Windows } from './windows.service';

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
export class HelpComponent {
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
