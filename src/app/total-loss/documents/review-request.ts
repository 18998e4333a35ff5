import { ReviewRequest } from '../../claims/total-loss/perdida-total.service';
import {
  ChecklistItem,
  CrmStatus,
  TotalLossRecord,
} from '../../claims/total-loss/total-loss-record';
import { toDataAddress } from '../../core/platform/base64';

/** A file or photo that the user has picked for a document. A document may have several, such as its two sides. */
export interface Upload {
  item: ChecklistItem;
  file: File;
  /** The name of its file is for the CRM only. */
  isPhoto?: true;
}

const REBILLING = 'PT05';
const FIRST_INVOICE = 'GN79';

/** The file's documents by what is left to do with them. One that has an upload is no longer missing or rejected. */
export function sortDocuments(file: TotalLossRecord | undefined, uploads: Upload[]) {
  const all = file?.checkList ?? [];
  const left = all.filter(({ clave }) => !uploads.some(({ item }) => item.clave === clave));
  const rejected = left.filter(({ status }) => status === 'R');
  const isOpen = file?.statusCrm === CrmStatus.open;
  return {
    missing: left.filter(({ clave, status }) =>
      isOpen ? clave !== FIRST_INVOICE : status !== 'A',
    ),
    rebilling: rejected.filter(({ clave }) => clave === REBILLING),
    rejected: rejected.filter(({ clave }) => clave !== REBILLING),
    approved: all.filter(({ status }) => status === 'A'),
  };
}

/** The body of a first submission or, with `again`, of the answer to the reviewers. `comment` is undefined until typed. */
export async function reviewRequest(
  {
    reporteCompleto,
    siniestro,
    ejercicio,
    poblacion,
    statusCrm,
    codigoAsegurado,
    checkList,
  }: TotalLossRecord,
  uploads: Upload[],
  comment: string | undefined,
  again: boolean,
): Promise<ReviewRequest> {
  const entries: ChecklistItem[] = again ? checkList.filter(({ status }) => status !== 'R') : [];
  // One after the other: the page stays responsive between two large files.
  for (const { item, file } of uploads) {
    const contenidosEnviar = [{ fileName: file.name, file: await toDataAddress(file) }];
    entries.push({ ...item, status: 'C', contenidosEnviar });
  }
  return {
    reporteCompleto,
    siniestro,
    ejercicio,
    poblacion: poblacion === '' ? 'N/A' : (poblacion ?? undefined),
    statusCrm,
    codigoAsegurado,
    comentarios: comment ?? (again ? ' ' : ''),
    checkList: entries,
  };
}
