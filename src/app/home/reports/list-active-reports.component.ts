import { TitleCasePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import eyeDuotone from '@phosphor-icons/core/duotone/eye-duotone.svg';
import { repairKey } from '../../claims/report-card';
import { withPolicy } from '../../claims/report-list';
import { Navigation } from '../../core/common/navigation';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { useIcons } from '../../core/ui/icons';

useIcons({ eyeDuotone });

/** The open claims by the state of their repair; a tap opens that repair. No screen places it. */
@Component({
  selector: 'app-list-active-reports',
  imports: [IonIcon, TitleCasePipe, TranslatePipe],
  styles: `
    :host {
      display: contents;
    }
    button {
      font: var(--font-body);
    }
  `,
  template: `
    <h2>{{ 'LIST_ACTIVE_REPORTS.TITLE' | translate }}</h2>
    @for (card of cards(); track card.reporte) {
      <button type="button" class="card" (click)="viewDetailReport(card)">
        <span class="bar">
          <strong>{{ 'LIST_ACTIVE_REPORTS.REPORT_ACTIVE' | translate }}</strong>
          <span>
            <ion-icon name="eye-duotone" aria-hidden="true" />
            {{ 'TAB3.VIEW_DETAIL' | translate }}
          </span>
        </span>
        <span>{{ 'LIST_ACTIVE_REPORTS.REPORT_NUMBER' | translate }}: {{ card.reporte }}</span>
        <span>{{ 'LIST_ACTIVE_REPORTS.POLICY_ALIAS' | translate }}: {{ card.alias }}</span>
        <span>
          {{ 'LIST_ACTIVE_REPORTS.REPORT_TYPE' | translate }}: {{ card.causa | titlecase }}
        </span>
        <span>{{ 'LIST_ACTIVE_REPORTS.REPORT_DATE' | translate }}: {{ card.fechaReporte }}</span>
        <span>{{ 'LIST_ACTIVE_REPORTS.VEHICLE' | translate }}: {{ card.vehiculo }}</span>
        <span>{{ 'LIST_ACTIVE_REPORTS.STATUS' | translate }}: {{ card.estatus }}</span>
      </button>
    }
  `,
})
export class ListActiveReportsComponent {
  private readonly nav = inject(Navigation);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);
  /** The repair pages write their news here too. */
  protected readonly cards = toSignal(this.state.$getObjectJoined);

  constructor() {
    void this.getInfoReports();
  }

  protected async viewDetailReport(card: object) {
    this.state.bindSingleReport(card);
    await this.nav.open('/reparacion-ingreso');
  }

  private async getInfoReports() {
    const policies = this.state.$getArrayPolicy.value;
    const cards = this.state.$getActiveReports.value.map(async (claim) => {
      const repair = await this.store.getItem(repairKey(claim.reporte));
      const estatus = repair?.mensaje || 'NO SE ENCONTRÓ ESTATUS';
      return { ...withPolicy(claim, policies), estatus };
    });
    this.state.bindObjectJoined(await Promise.all(cards));
  }
}
