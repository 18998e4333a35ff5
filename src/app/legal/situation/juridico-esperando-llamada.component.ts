import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import scalesDuotone from '@phosphor-icons/core/duotone/scales-duotone.svg';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { settings } from '../../core/settings';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { task } from '../../core/ui/task';
import { LegalTeamStore } from '../legal-team.store';

/** The wait for the lawyer's call. Its button calls the claim's lawyer, or without one the claims line. */
@Component({
  selector: 'app-juridico-esperando-llamada',
  imports: [IonButton, PictureComponent, TranslatePipe],
  host: { class: 'state' },
  styles: ':host app-picture { margin-block: 0; font-size: min(180px, 20vh) }',
  template: `
    <app-picture [icons]="icons" />
    <h1>{{ 'JURIDICO_ESPERANDO_LLAMADA.WAITING_FOR_CALL' | translate }}</h1>
    <p>{{ 'JURIDICO_ESPERANDO_LLAMADA.LAWYER_WILL_CALL' | translate }}</p>
    <ion-button (click)="call()">
      {{ 'JURIDICO_ESPERANDO_LLAMADA.CALL_LAWYER' | translate }}
    </ion-button>
  `,
})
export class JuridicoEsperandoLlamadaComponent {
  readonly report = input<string>();

  private readonly common = inject(CommonsFunctionsService);
  private readonly teams = inject(LegalTeamStore);

  protected readonly icons = useIcons({ headsetDuotone, scalesDuotone });

  protected readonly call = task(async () => {
    const number = (await this.teams.read(this.report()))?.abogado?.telefono ?? '';
    this.common.callNumber(/\d/.test(number) ? number : settings.CLAIMS_LINE);
  });
}
