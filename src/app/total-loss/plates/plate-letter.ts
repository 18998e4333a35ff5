import { computed, inject } from '@angular/core';
import {
  PerdidaTotalService,
  PlatesBody,
  Signer,
} from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { Navigation } from '../../core/common/navigation';
import { Notice, NoticeButton } from '../../core/ui/notice-page.component';
import { crmLetter, fromFile, keysOf, ownerName } from '../forms/requests';

/** The body of both letters about the plates; they differ in who signs. */
export const plateLetterBody = (
  file: TotalLossRecord,
  signer: Signer = { nombrePropietario: ownerName(file) },
): PlatesBody => ({
  ...keysOf(file),
  ...fromFile(file, 'poliza', 'fechaReporte', 'placas', 'tipoUnidad', 'tipoPersona'),
  ...signer,
  ...fromFile(file, 'correoAsegurado', 'marca', 'modelo', 'serie', 'descripcionVehiculo'),
  ...fromFile(file, 'motor', 'color', 'statusCrm', 'motivoPt'),
});

export const LETTER_PAGE = `
  @if (notice(); as notice) {
    <app-notice-page [notice]="notice" />
  } @else {
    <app-missing-data header="TOTAL_LOST_ADVICE.HEADER_TOTAL_LOSS" />
  }
`;

interface LetterPage extends Pick<Notice, 'header' | 'picture' | 'title' | 'text'> {
  operation: 'postBajaPlacas' | 'postDeslinde';
  body: (file: TotalLossRecord) => PlatesBody;
  button: string;
  more?: NoticeButton[];
}

/** A page that hands out one letter of the active file, and closes back to the form; undefined without a file. */
export function letterPage({ operation, body, button, more = [], ...notice }: LetterPage) {
  const crm = inject(PerdidaTotalService);
  const nav = inject(Navigation);
  const { file } = inject(ReportsStore);
  const { download } = crmLetter(
    () => body(file()!),
    (sent) => crm[operation](sent, file()!),
  );
  const buttons = [{ text: button, action: download }, ...more];
  const page: Notice = { ...notice, back: false, close: () => nav.back(), buttons };
  return computed(() => file() && page);
}
