import { settings } from '../settings';

/** Builds an address: agents`polizas/telefono/${phone}`. Whatever a value holds, it stays one piece of the path. */
const address =
  (root: string) =>
  (operation: string | TemplateStringsArray, ...values: (string | number)[]) => {
    const raw = typeof operation === 'string' ? [operation] : operation;
    return `${root}/${String.raw({ raw }, ...values.map(encodeURIComponent))}`;
  };

export const agents = address(`${settings.API_URL}/agentes/${settings.URI_SERVICES}/rest`);
export const vosmera = address(settings.API_VOSMERA);
export const crm = address(`${settings.API_PTC}/crmapi`);
export const kyb = address(settings.API_KYB);
