import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { writeDate } from '../../core/common/dates';

const INSURER = ['NOTAS PARA BROKER', 'NOTAS EJECUTIVO BACK'];

/** The insurer's notes, then the insured's; each group in the CRM's order. */
export function reviewNotes(comentarios: TotalLossRecord['comentarios']) {
  const notes = comentarios.map(({ tipoNota, fechaUsuario, comentario }) => ({
    own: !INSURER.includes(tipoNota),
    comentario,
    fecha: dateOf(fechaUsuario),
    hora: /\d\d:\d\d/.exec(fechaUsuario)?.[0] ?? '',
  }));
  return notes.sort((a, b) => +a.own - +b.own);
}

/** "09.12.2022   13:19:30   ASEGURADO" is "09/ Diciembre /2022". Empty for what is no date. */
function dateOf(fechaUsuario: string): string {
  const [day, month, year] = fechaUsuario.split(' ')[0].split('.');
  const [, name] = writeDate(`${day}/${month}/${year}`, 'dd/MMMM/yyyy').split('/');
  return name ? `${day}/ ${name[0].toUpperCase()}${name.slice(1)} /${year}` : '';
}
