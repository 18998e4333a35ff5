import { report } from './clock.ts';
import type { Operations } from './replies.ts';

/** The chat service takes glass claims of cars without a policy; its reply has a form of its own. */
export const chat: Operations = {
  'POST orilda/altaReporteCristales': ({ ids, customer }) => {
    const at = { lat: +ids.latitud, lng: +ids.longitud };
    const { reporte } = report(customer, 'glass', { poliza: '', scene: { at } });
    return { codigo: 1, reporte, mensaje: 'OK' };
  },
};
