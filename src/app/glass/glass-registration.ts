import { inject, Injectable } from '@angular/core';
import { ReportRegistration } from '../claims/flow/report-registration';
import { anything } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { CristalesService } from './cristales.service';
import {
  GLASS_FLOW,
  glassRecord,
  GlassReport,
  glassRequest,
  noPolicyGlassRequest,
} from './glass-report';

/** Sends a glass report and keeps its claim on the phone. */
@Injectable({ providedIn: 'root' })
export class GlassRegistration {
  private readonly client = inject(CristalesService);
  private readonly registration = inject(ReportRegistration);
  private readonly store = inject(SecureStorageService);

  /** Gives the report number. */
  register(report: GlassReport): Promise<string> {
    return report.car.hasPolicy ? this.withPolicy(report) : this.withoutPolicy(report);
  }

  private async withPolicy(report: GlassReport): Promise<string> {
    const { reporte, ajusteExpress } = await this.client.postCristales(glassRequest(report));
    const record = { ...glassRecord(report, reporte), esAjustador: ajusteExpress };
    const unfinished = { poliza: report.poliza, tipo: 'cristales', ultimoPaso: 'confirmar' };
    await Promise.all([
      this.store.setItem(storedKey(`reporte-inconcluso-${reporte}`, anything), unfinished),
      this.registration.keep({ record, draft: GLASS_FLOW.draft }),
      this.store.setItem(storedKey(`reporteSinPolizaActivo-${reporte}`, anything), record),
    ]);
    return reporte;
  }

  private async withoutPolicy(report: GlassReport): Promise<string> {
    const { reporte } = await this.client.postCristalesSinPoliza(noPolicyGlassRequest(report));
    await this.registration.keep({
      // The follow screen treats it as a traditional adjustment.
      record: { ...glassRecord(report, reporte), esAjustador: '', expressColition: '2' },
      draft: GLASS_FLOW.draftWithoutPolicy,
      listedAs: 'Cristales',
    });
    return reporte;
  }
}
