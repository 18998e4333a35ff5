import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { FactsComponent } from '../../core/ui/facts.component';

/** The summary of a claim. It speaks Spanish only. */
@Component({
  selector: 'app-modal-total-lost',
  imports: [FactsComponent, IonButton],
  host: { lang: 'es' },
  template: `
    <h2>Colisión</h2>
    <app-facts
      [facts]="[
        ['Reporte', reporte()],
        ['Póliza', poliza()],
        ['Alias', alias()],
        ['Fecha reporte', fecha()],
        ['Vehículo', auto()],
      ]"
    />
    <ion-button (click)="modals.dismiss()">OK</ion-button>
  `,
})
export class ModalTotalLost {
  readonly reporte = input.required<string>();
  readonly poliza = input.required<string>();
  readonly alias = input.required<string>();
  readonly fecha = input.required<string>();
  readonly auto = input.required<string>();
  protected readonly modals = inject(ModalController);
}
