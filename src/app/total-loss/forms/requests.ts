import { inject, signal } from '@angular/core';
import { Letter, PerdidaTotalService } from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import { TotalLossProgress } from '../../claims/total-loss/total-loss-progress';
import { TaxStatus, TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { task, TaskOptions } from '../../core/ui/task';
import { dialogs } from './dialogs.component';

type TextField = {
  [Name in keyof TotalLossRecord]-?: TotalLossRecord[Name] extends string ? Name : never;
}[keyof TotalLossRecord];

/** These fields of the file, in this order, for a request's body. */
export const fromFile = <Name extends TextField>(file: TotalLossRecord, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, file[name]])) as Record<Name, string>;

/** What every body begins with. */
export const keysOf = (file: TotalLossRecord) =>
  fromFile(file, 'reporteCompleto', 'siniestro', 'ejercicio');

export const insuredName = ({
  nombreAsegurado,
  apPaterno,
  apMaterno,
}: Pick<TotalLossRecord, 'nombreAsegurado' | 'apPaterno' | 'apMaterno'>) =>
  [nombreAsegurado, apPaterno, apMaterno].filter(Boolean).join(' ');

export const isCompany = ({ tipoPersona }: Pick<TotalLossRecord, 'tipoPersona'>) =>
  tipoPersona === TaxStatus.company;

/** Who owns the vehicle. Empty for a company that the CRM does not name: its insured is the legal representative. */
export const ownerName = (file: TotalLossRecord) =>
  file.nombrePropietario || (isCompany(file) ? '' : insuredName(file));

/** For a task: the CRM's refusal shows in its own words. */
export function showRefusal(): TaskOptions {
  const alerts = inject(AlertsService);
  return { failed: ifRefused(({ mensaje }) => alerts.tell(mensaje || 'ALERTS.TRY_LATER')) };
}

/** A letter that the CRM writes from `body`, for the user to sign. */
export function crmLetter<Body>(
  body: () => Body,
  post: (body: Body) => Promise<Letter>,
  options?: TaskOptions,
) {
  const alerts = inject(AlertsService);
  const common = inject(CommonsFunctionsService);
  const showDialog = dialogs();
  const answered = signal('');
  const downloaded = signal('');
  const isUnchanged = (sent: string) => sent === JSON.stringify(body());

  async function download() {
    const sent = body();
    const { file, fileName, message, exceeded } = await post(sent);
    answered.set(JSON.stringify(sent));
    if (exceeded) return void showDialog('exceeded');
    if (!file) return alerts.tell('FILES.NO_LETTER', message === 'OK' ? '' : message);
    downloaded.set(JSON.stringify(sent));
    await common
      .downloadPDF(file, fileName || 'carta.pdf')
      .catch(() => alerts.tell('FILES.CANNOT_OPEN', 'FILES.CANNOT_OPEN_HELP'));
  }

  return {
    download: task(download, undefined, options),
    /** The CRM has these data, so the form can go on. It may have sent no letter. */
    isAnswered: () => isUnchanged(answered()),
    /** The user has the letter, and has changed nothing in it since. */
    isDownloaded: () => isUnchanged(downloaded()),
  };
}
export type CrmLetter = ReturnType<typeof crmLetter>;

/** The end of a form: reads the file again, which now holds the form's data, and notes the next step. */
export function stepFinisher() {
  const crm = inject(PerdidaTotalService);
  const entry = inject(TotalLossEntry);
  const store = inject(ReportsStore);
  return async (file: TotalLossRecord, indexStep: TotalLossProgress['indexStep']) => {
    const fresh = await crm.getStatusReport(file.reporte, file.ejercicio);
    if (!fresh) throw new Error('The CRM has no file any more');
    // The CRM keeps no name of a company.
    const nombrePropietario = fresh.nombrePropietario || (store.file()?.nombrePropietario ?? '');
    store.update({ ...fresh, nombrePropietario });
    await entry.setProgressOf(file.reporte, { indexStep });
  };
}
