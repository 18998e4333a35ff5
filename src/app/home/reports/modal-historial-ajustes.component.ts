import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import { Navigation } from '../../core/common/navigation';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ checkCircleDuotone, headsetDuotone });

/** The request for a second attention has arrived. Its button leads home. */
@Component({
  selector: 'app-modal-historial-ajustes',
  imports: [IonButton, PictureComponent, TranslatePipe],
  template: `
    <h2>{{ 'MODAL_HISTORIAL_AJUSTES.TITLE' | translate }}</h2>
    <app-picture color="success" [icons]="['check-circle-duotone', 'headset-duotone']" />
    <p>{{ 'MODAL_HISTORIAL_AJUSTES.MESSAGE' | translate }}</p>
    <ion-button (click)="goToDashboard()">
      {{ 'MODAL_HISTORIAL_AJUSTES.ACCEPT_BUTTON' | translate }}
    </ion-button>
  `,
})
export class ModalHistorialAjustesComponent {
  private readonly modals = inject(ModalController);
  private readonly nav = inject(Navigation);

  protected async goToDashboard() {
    await Promise.all([this.modals.dismiss(), this.nav.home()]);
  }
}
