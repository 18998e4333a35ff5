import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportsStore } from '../claims/total-loss/reports.store';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { HandOverComponent } from './hand-over.component';

/** Greets the insured of a total theft, before its total-loss procedure starts. */
@Component({
  selector: 'app-total-thief',
  imports: [HandOverComponent, MissingDataComponent, TranslatePipe],
  template: `
    @if (file(); as file) {
      <app-theft-hand-over header="ROBO.TOTAL_ROBO">
        <p>
          <b>{{ file.nombreAsegurado || ('TOTAL_LOST_ADVICE.HELLO' | translate) }},</b>
          {{ 'ROBO.NOT_LOCATED_DESC' | translate }}
        </p>
        <p>
          @if (file.tipoPoliza === 'I') {
            {{ 'ROBO.DOWNLOAD_REQUIREMENTS_DESC' | translate }}
          } @else {
            @let partner = file.tipoPoliza === 'F' ? 'CHECK_DIGITAL.LENDER' : 'CHECK_DIGITAL.AGENT';
            {{ 'ROBO.CONTACT_REQUIREMENTS' | translate: { typeUser: partner | translate } }}
          }
        </p>
      </app-theft-hand-over>
    } @else {
      <app-missing-data header="ROBO.TOTAL_ROBO" />
    }
  `,
})
export default class TotalThiefPage {
  protected readonly file = inject(ReportsStore).file;
}
