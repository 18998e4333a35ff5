import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import bellDuotone from '@phosphor-icons/core/duotone/bell-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import scalesDuotone from '@phosphor-icons/core/duotone/scales-duotone.svg';
import { TextKey } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { useIcons } from '../core/ui/icons';
import { PictureComponent } from '../core/ui/picture.component';
import { SavedNotifications, Destination } from './saved-notifications';

useIcons({ bellDuotone, checkCircleDuotone, scalesDuotone });

/** The message's code, and where its button leads: without a screen, home. */
export interface LegalNotice extends Destination {
  notificacion: string;
}

/** "JUR-ASIGAB" has the texts JUR_ASIGAB, JUR_ASIGAB_TITLE and JUR_ASIGAB_BUTTON. */
export const textOf = ({ notificacion }: LegalNotice, part = '') =>
  `MODAL_PUSH.${notificacion.replace('-', '_')}${part}` as TextKey;

/** News of a claim's legal case. */
@Component({
  selector: 'app-modal-push',
  imports: [IonButton, PictureComponent, TranslatePipe],
  styles: `
    p {
      white-space: pre-line;
    }
  `,
  template: `
    <h2>{{ textOf(dataModal(), '_TITLE') | translate }}</h2>
    <app-picture [icons]="icons()" />
    <p>{{ textOf(dataModal()) | translate }}</p>
    <ion-button (click)="goToPage()">
      {{ textOf(dataModal(), '_BUTTON') | translate }}
    </ion-button>
  `,
})
export class ModalPushComponent {
  private readonly modals = inject(ModalController);
  private readonly nav = inject(Navigation);
  private readonly saved = inject(SavedNotifications);

  readonly dataModal = input.required<LegalNotice>();
  protected readonly textOf = textOf;

  protected icons() {
    const news = ['JUR-ASIGABJO', 'JUR-LIBVEH'].includes(this.dataModal().notificacion);
    return [news ? 'bell-duotone' : 'check-circle-duotone', 'scales-duotone'];
  }

  protected async goToPage() {
    await this.modals.dismiss();
    if (this.dataModal().url) await this.saved.open(this.dataModal());
    else await this.nav.home();
  }
}
