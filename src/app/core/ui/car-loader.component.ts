import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import { useIcons } from './icons';
import { PictureComponent } from './picture.component';

useIcons({ carProfileDuotone });

/** The large loading picture, in place of a page's content. */
@Component({
  selector: 'app-car-loader',
  imports: [PictureComponent, TranslatePipe],
  host: { role: 'status', class: 'state' },
  template: `
    <app-picture busy [icons]="['car-profile-duotone']" />
    <p>{{ 'COMMON.LOADING' | translate }}</p>
  `,
})
export class CarLoaderComponent {}
