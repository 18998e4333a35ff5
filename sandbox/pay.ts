import settings from '../settings/sandbox.json' with { type: 'json' };
import { deductibleLinkSent } from './repair.ts';
import type { Operations } from './replies.ts';

/** What each way of asking for a payment link needs. */
const methods: Record<string, string[]> = {
  genWSPLink: ['poliza', 'tel'],
  genlinkCaja: ['poliza', 'email'],
  genOpenWSPLink: ['referencia', 'monto', 'deducible', 'tel'],
  genOpenlink: ['referencia', 'monto', 'deducible', 'email'],
};

export const pay: Operations = {
  'POST ': ({ body }) => {
    const { wptoken, m, id_branch, user, ...rest } = body ?? {};
    const known = wptoken === settings.WPTOKENPAGO && user === settings.WPUSERPAGO;
    if (!known || id_branch !== '666') return { error: 'Usuario no autorizado' };
    const right = String(Object.keys(rest)) === String(methods[m]);
    if (!right || !Object.values(rest).every(Boolean)) return { error: 'Datos incompletos' };
    if (rest.referencia) deductibleLinkSent(rest.referencia);
    return { error: null, link: 'https://pagos.brevanta.example/l/7Q2M' };
  },
};
