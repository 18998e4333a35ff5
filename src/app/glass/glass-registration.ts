import { inject, Injectable } from '@angular/core';
import { Sending } from '../claims/flow/report-registration';
import { anything } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { CristalesService } from './cristales.service';
import { glassRecord, GlassReport, glassRequest, noPolicyGlassRequest } from './glass-report';

/** Sends a glass report and keeps its claim on the phone. */
@Injectable({ providedIn: 'root' })
export class GlassRegistration {
  private readonly cristales = inject(CristalesService);
  private readonly store = inject(SecureStorageService);

  /** Gives the report number. */
  register(report: GlassReport, sending: Sending): Promise<string> {
    return report.car.hasPolicy
      ? this.withPolicy(report, sending)
      : this.withoutPolicy(report, sending);
  }

  private async withPolicy(report: GlassReport, sending: Sending): Promise<string> {
    const { reporte, ajusteExpress } = await sending.register(
      this.cristales.postCristales,
      glassRequest(report),
    );
    const record = { ...glassRecord(report, reporte), esAjustador: ajusteExpress };
    const unfinished = { poliza: report.poliza, tipo: 'cristales', ultimoPaso: 'confirmar' };
    await Promise.all([
      this.store.setItem(storedKey(`reporte-inconcluso-${reporte}`, anything), unfinished),
      sending.keep({ record }),
      this.store.setItem(storedKey(`reporteSinPolizaActivo-${reporte}`, anything), record),
    ]);
    return reporte;
  }

  private async withoutPolicy(report: GlassReport, sending: Sending): Promise<string> {
    const { reporte } = await this.cristales.postCristalesSinPoliza(noPolicyGlassRequest(report));
    await sending.keep({
      // The follow screen treats it as a traditional adjustment.
      record: { ...glassRecord(report, reporte), esAjustador: '', expressColition: '2' },
      listedAs: 'Cristales',
    });
    return reporte;
  }
}
