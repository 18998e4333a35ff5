import * as v from 'valibot';
import { report } from './clock.ts';
import { glassReport } from './glass.ts';
import { checked, type Operations, texts } from './replies.ts';
import { pointOf } from './roads.ts';

const withoutPolicy = glassReport({
  ...texts('nombreConductor apellidoPaternoConductor apellidoMaternoConductor comentario1'),
  usuario: v.literal('ZINTRA'),
  esIA: v.boolean(),
  vehiculo: v.object(texts('color marca modelo placas serie tipo')),
});

/** The chat service takes glass claims of cars without a policy; its reply has a form of its own. */
export const chat: Operations = {
  'POST orilda/altaReporteCristales': checked(withoutPolicy, ({ ids, customer }) => {
    const { reporte } = report(customer, 'glass', { poliza: '', scene: { at: pointOf(ids) } });
    return { codigo: 1, reporte, mensaje: 'OK' };
  }),
};
