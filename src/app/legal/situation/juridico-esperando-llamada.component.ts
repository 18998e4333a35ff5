import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import scalesDuotone from '@phosphor-icons/core/duotone/scales-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

/** The wait for the lawyer's call. */
@Component({
  selector: 'app-juridico-esperando-llamada',
  imports: [PictureComponent, TranslatePipe],
  host: { class: 'state' },
  template: `
    <app-picture [icons]="icons" />
    <h1>{{ 'JURIDICO_ESPERANDO_LLAMADA.WAITING_FOR_CALL' | translate }}</h1>
    <p>{{ 'JURIDICO_ESPERANDO_LLAMADA.LAWYER_WILL_CALL' | translate }}</p>
  `,
})
export class JuridicoEsperandoLlamadaComponent {
  protected readonly icons = useIcons({ headsetDuotone, scalesDuotone });
}
