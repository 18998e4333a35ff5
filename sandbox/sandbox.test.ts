import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, test } from 'node:test';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { sandbox as order } from './client.ts';
import type { Order } from './control.ts';
import { basic, start } from './server.ts';
import { table } from './table.ts';

const server = await start(0);
const address = server.url;
after(() => {
  server.close();
  server.closeAllConnections();
});

const sandbox = (what: Order) => order(what, address);
const login = basic(settings.username, settings.password);

async function agentes(path: string, body?: object, method = body ? 'POST' : 'GET') {
  const init = { method, headers: login, body: body && JSON.stringify(body) };
  return fetch(`${address}/agentes/zintra-serv/rest/${path}`, init);
}

/** The next messages of a phone that listens anew. */
async function listen(token: string, count: number) {
  const stop = new AbortController();
  const stream = await fetch(`${address}/sandbox/push?token=${token}`, { signal: stop.signal });
  let heard = '';
  for await (const piece of stream.body!.pipeThrough(new TextDecoderStream())) {
    heard += piece;
    if (heard.split('data:').length > count) break;
  }
  stop.abort();
  return heard
    .split('data:')
    .slice(1)
    .map((text) => JSON.parse(text));
}

test('the customers are in the documentation', () => {
  const page = readFileSync(new URL('../docs/sandbox.md', import.meta.url), 'utf8');
  for (const { phone, who } of table) assert.match(page, RegExp(`${phone} +\\| ${who} +\\|`));
});

test('a back end wants its own authentication', async () => {
  const wrong = { headers: login };
  for (const path of ['vosmera-api/rest/login', 'ptcrm/rest/crmapi/x', 'kyb-api/asegurados'])
    assert.equal((await fetch(`${address}/${path}`, wrong)).status, 401, path);
  assert.equal((await agentes('version-info/tipo/ANDROID')).status, 200);
});

test('an operation fails on order, for one customer alone', async () => {
  const a = await sandbox({ customer: {} });
  const b = await sandbox({ customer: {} });
  const list = async ({ phone }: { phone: string }) =>
    (await agentes(`polizas/telefono/${phone}/uuid/x`)).status;
  await sandbox({ phone: a.phone, fail: { method: 'GET', path: 'polizas', status: 503 } });
  assert.deepEqual([await list(b), await list(a), await list(a)], [200, 503, 200]);

  await sandbox({ phone: a.phone, fail: { path: 'polizas', status: 500, always: true } });
  assert.deepEqual([await list(a), await list(a)], [500, 500]);
  await sandbox({ phone: a.phone, fail: [] });
  assert.equal(await list(a), 200);
});

test('push messages wait until the phone listens', async () => {
  const { phone } = await sandbox({ customer: {} });
  await sandbox({ phone, push: { code: 'SAJU', reporte: 4260000001 } });
  const heard = listen('a phone', 1);
  await agentes('actualiza/token/telefono/', { telefono: phone, token: 'a phone' }, 'PUT');
  assert.deepEqual(await heard, [{ idNotificacion: 'SAJU', reporte: '4260000001' }]);
});

test('a reported collision moves on with the clock of its customer', async () => {
  const other = await sandbox({ customer: { claims: [{ moves: true }] } });
  const { phone, policies } = await sandbox({ customer: { policies: 1 } });
  const { poliza, inciso } = policies[0];
  const reported = await fetch(`${address}/vosmera-api/rest/alta-reporte`, {
    method: 'POST',
    headers: basic(settings.userVosmera, settings.passVosmera),
    body: JSON.stringify({
      poliza,
      inciso,
      telefono: phone,
      latitud: '19.42',
      longitud: '-99.16',
      nombreCond: 'ANA',
      apCond: 'RUIZ',
      amCond: 'PAZ',
      usuCab: 'ZINTRA',
      tipoBeneficio: 'COLISION',
      preguntas: {
        fechaHora: '05/03/2026 14:07',
        comoOcurrio: 1,
        tercero: true,
        lesionados: false,
        grua: false,
      },
    }),
  });
  const { respuesta } = await reported.json();
  assert.match(respuesta.reporte, /^\d{11}$/);

  const claim = async () =>
    (await (await agentes(`tronco-comun/telefono/${phone}`)).json()).respuesta[0];
  const kmAway = async ({ claveAjustador }: { claveAjustador: string }) => {
    const path = `seguir/ajustador/reporte/${respuesta.reporte}/clave/${claveAjustador}`;
    const { latitud, longitud } = (await (await agentes(path)).json()).respuesta;
    return Math.hypot((latitud - 19.42) * 111, (+longitud + 99.16) * 105);
  };
  assert.equal((await claim()).ajuste, false);

  await sandbox({ phone, advance: 40_000 });
  assert.equal((await claim()).seguir, true);
  const far = await kmAway(await claim());
  await sandbox({ phone, advance: 60_000 });
  const near = await kmAway(await claim());
  assert.ok(near < far && near > 0.1, `${far} km, then ${near} km`);

  await sandbox({ phone, advance: 600_000 });
  assert.equal((await claim()).seguir, false);
  assert.ok((await kmAway(await claim())) < 0.2);

  await agentes('actualiza/token/telefono/', { telefono: phone, token: 'b phone' }, 'PUT');
  const codes = (await listen('b phone', 3)).map(({ idNotificacion }) => idNotificacion);
  assert.deepEqual(codes, ['AAJU', 'SAJU', 'ARRAJU']);
  assert.equal((await sandbox({ phone: other.phone })).claims[0].ajuste, false);
});
