import { Component, computed, inject } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { OfficesService } from '../../core/backend/offices.service';
import { Navigation } from '../../core/common/navigation';
import { WordCasePipe } from '../../core/common/pipes';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { officePosition, PAID } from './paid';

/** A cheque waits for the insured at an office. */
@Component({
  selector: 'app-check-paid-out',
  imports: [MissingDataComponent, NoticePageComponent, WordCasePipe],
  template: `
    @if (payment(); as payment) {
      <app-notice-page [notice]="notice()">
        <hgroup class="card">
          <h2>Brevanta {{ payment.nomOficina | wordCase }}</h2>
          <p>{{ payment.direccion | wordCase }}</p>
        </hgroup>
      </app-notice-page>
    } @else {
      <app-missing-data header="TOTAL_LOST_GRID.PAYMENT_CONFIRMATION" />
    }
  `,
})
export default class CheckPaidOutPage {
  private readonly file = inject(ReportsStore).file;
  private readonly offices = inject(OfficesService);
  private readonly call = callButton(undefined, { text: 'SUCCESS_PAY_CHEQUE.CALL_BREVANTA' });
  private readonly nav = inject(Navigation);

  protected readonly payment = computed(() => this.file()?.datosPago);

  protected readonly notice = computed<Notice>(() => {
    const { formaPago, nomOficina: nombre, direccion, telefono, ubicacion } = this.payment()!;
    const position = officePosition(ubicacion);
    const seeLocation = position && {
      text: 'SUCCESS_PAY_CHEQUE.SEE_LOCATION',
      action: () => {
        const horario = 'No hay información disponible';
        this.offices.bindObjectOffice({ nombre, direccion, telefono, horario, ...position });
        this.nav.open('/buscar-oficina-detalle');
      },
    };
    return {
      ...PAID,
      title: 'SUCCESS_PAY_CHEQUE.TITLE',
      // A cheque that was issued today reaches the office tomorrow.
      text:
        formaPago === 'PAGO CHEQUE HOY'
          ? 'SUCCESS_PAY_CHEQUE.MESSAGE_TOMORROW'
          : 'SUCCESS_PAY_CHEQUE.MESSAGE_TODAY',
      buttons: seeLocation ? [seeLocation, this.call] : [this.call],
    };
  });
}
