import { Component, computed, inject, input } from '@angular/core';
import calendarCheckDuotone from '@phosphor-icons/core/duotone/calendar-check-duotone.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import phoneDuotone from '@phosphor-icons/core/duotone/phone-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { PolizaService } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { Notice, NoticeButton, NoticePageComponent } from '../../core/ui/notice-page.component';
import { task } from '../../core/ui/task';
import { Windows } from '../../core/ui/windows.service';
import { CurrentRepair } from '../current-repair';
import { present } from '../explanation/explanation';
import { RepairRecord } from '../repair-reports.service';
import { scenarioOf } from '../scenarios';
import { EntryDateComponent } from './entry-date.component';

/** The scenarios in which the entry date can be given although the insurer does not ask for it. */
const TAKES_ENTRY_DATE = ['0', '1', '3', '3.2', '6', '27'];

/** Confirms the day on which the car entered the workshop, or helps to reactivate the admission order. */
@Component({
  selector: 'app-admision',
  imports: [MissingDataComponent, NoticePageComponent],
  template: `
    @if (notice(); as notice) {
      <app-notice-page [notice]="notice" />
    } @else {
      <app-missing-data header="ADMISION.TITLE" />
    }
  `,
})
export default class AdmisionPage {
  /** Counts only while no repair is loaded. */
  readonly numReport = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly dialler = inject(Dialler);
  private readonly current = inject(CurrentRepair);
  private readonly nav = inject(Navigation);
  private readonly poliza = inject(PolizaService);
  private readonly windows = inject(Windows);

  private readonly report = computed(
    () => this.current.record()?.reporte ?? this.numReport() ?? '',
  );

  private readonly openModalDateInput = task(
    async () => {
      const report = this.report();
      const sheet = await this.windows.sheet(EntryDateComponent, 'ADMISION.ENTER_ENTRY_DATE_ALERT');
      const { data: date } = await sheet.onDidDismiss<string>();
      if (date) await this.current.confirmEntryDate(report, date);
      return date;
    },
    (date) => date && this.nav.backTo('/reparacion-ingreso', { admission: true }),
  );

  private readonly openPdfOrder = task(
    () => this.poliza.getUrlAdjustDocument(this.report()),
    ([order]) =>
      order?.contenidoDocumento
        ? this.common.downloadPDF(order.contenidoDocumento, order.nombreDocumento)
        : this.alerts.tell('VIEW_ORDER.LOADING_ORDER', 'VIEW_ORDER.LOADING_MSG'),
    { readOnly: true, failed: () => this.alerts.alertGenerarlInfoError() },
  );
  private readonly call = callButton();
  private readonly viewOrder = { text: 'ADMISION.VIEW_ORDER', action: this.openPdfOrder };

  protected readonly notice = computed(() => {
    const record = this.current.record();
    if (!this.report()) return undefined;
    if (!record || record.needsEntryDate || TAKES_ENTRY_DATE.includes(record.escenario))
      return this.confirmDate();
    return scenarioOf(record).opens === '/admision' ? this.reactivateOrder(record) : undefined;
  });

  private confirmDate(): Notice {
    return {
      header: 'ADMISION.TITLE',
      picture: { calendarCheckDuotone, carProfileDuotone },
      title: 'ADMISION.ENTRY_DATE',
      text: ['ADMISION.CONFIRM_ENTRY_DATE_DESC', 'ADMISION.PRESENT_ORDER_WORKSHOP'],
      // Wrapped, so that the button shows no wait behind the sheet.
      buttons: [
        { text: 'ADMISION.CONFIRM_DATE', action: () => this.openModalDateInput() },
        this.viewOrder,
      ],
    };
  }

  private reactivateOrder({ direccion, address, telefono }: RepairRecord): Notice {
    const params = { address: direccion || address };
    return {
      header: 'ADMISION.TITLE',
      picture: { fileTextDuotone, phoneDuotone },
      title: 'ADMISION.REACTIVATE_ORDER',
      text: [
        'ADMISION.BEFORE_ENTERING_CALL',
        'ADMISION.IMPORTANT_PRESENT_ORDER',
        params.address && 'ADMISION.WORKSHOP_ADDRESS',
      ],
      params,
      buttons: present<NoticeButton>([
        this.call,
        this.viewOrder,
        telefono && {
          text: 'ADMISION.CALL_WORKSHOP',
          dials: true,
          action: () => this.dialler.call(telefono),
        },
      ]),
    };
  }
}
