import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import pathDuotone from '@phosphor-icons/core/duotone/path-duotone.svg';
import scalesDuotone from '@phosphor-icons/core/duotone/scales-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ checkCircleDuotone, pathDuotone, scalesDuotone });

/** For a detained driver: the lawyer is on the way (step 1), or has arrived (step 2). */
@Component({
  selector: 'app-juridico-conductor',
  imports: [PictureComponent, TranslatePipe],
  host: { class: 'state' },
  template: `
    @if (stepViewDriver() === 2) {
      <app-picture [icons]="['scales-duotone', 'check-circle-duotone']" />
      <h1>{{ 'JURIDICO_CONDUCTOR.LAWYER_ARRIVED' | translate }}</h1>
      <p>- {{ fecha() }} -</p>
    } @else {
      <app-picture [icons]="['scales-duotone', 'path-duotone']" />
      <h1>{{ 'JURIDICO_CONDUCTOR.LAWYER_ON_THE_WAY' | translate }}</h1>
    }
  `,
})
export class JuridicoConductorComponent {
  readonly stepViewDriver = input.required<number>();
  readonly fecha = input.required<string>();
}
