import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import phoneBold from '@phosphor-icons/core/bold/phone-bold.svg';
import { useIcons } from './icons';

useIcons({ phoneBold });

/** How every button that dials looks: `<app-call-button (click)="call()">Llamar</app-call-button>` */
@Component({
  selector: 'app-call-button',
  imports: [IonButton, IonIcon],
  styles: ':host { display: contents }',
  template: `
    <ion-button [fill]="fill()" [size]="size()">
      <ion-icon slot="start" name="phone-bold" aria-hidden="true" />
      <ng-content />
    </ion-button>
  `,
})
export class CallButtonComponent {
  readonly fill = input<'clear' | 'outline' | 'solid'>('solid');
  readonly size = input<'small'>();
}
