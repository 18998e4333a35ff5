import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HandOverComponent } from './hand-over.component';

/** The start of a stolen car's total loss without a greeting, for links. */
@Component({
  selector: 'app-robo-no-localizado',
  imports: [HandOverComponent, TranslatePipe],
  styles: 'p::first-letter { text-transform: uppercase }',
  template: `
    <app-theft-hand-over header="ROBO.NOT_LOCATED">
      <p>{{ 'ROBO.NOT_LOCATED_DESC' | translate }}</p>
      <p>{{ 'ROBO.DOWNLOAD_REQUIREMENTS_DESC' | translate }}</p>
    </app-theft-hand-over>
  `,
})
export default class RoboNoLocalizadoPage {}
