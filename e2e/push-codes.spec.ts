import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import type { ClaimOrder } from '../sandbox/control.ts';
import { expect, test } from './fixtures.ts';
import { heading, tap } from './taps.ts';

interface Row {
  /** Where the claim stands when the message is sent. */
  claim: ClaimOrder;
  /** What the message carries besides its code and the numbers of claim and policy. */
  data?: Record<string, string>;
  /** A title of the screen or notice that the message opens. */
  shows: string | RegExp;
  /** The message opens nothing: `shows` is the new text of the home's card. */
  onCard?: true;
  /** The button that closes the notice, or leads on. */
  button?: string;
  /** A title of the screen that its entry in the notification centre opens, if another; null: none. */
  entry?: string | RegExp | null;
}

/** Sends no position, so that no map opens by itself in the middle of a test. */
const helper = { ajustador: '44444', nombreAjustador: 'Eva Mora', placas: 'NVR-482-A' };
const legal = (shows: string, button: string, entry: Row['entry'] = 'Colisión'): Row => ({
  claim: { state: 'legal' },
  shows,
  button,
  entry,
});
const loss = (shows: Row['shows'], button?: string): Row => ({
  claim: { state: 'total loss' },
  shows,
  button,
  entry: 'Tu trámite de pago',
});

const lossText = (shows: string): Row => ({ ...loss(shows), onCard: true });

/** By the code, and after a blank what is special about the case. */
const rows: Record<string, Row> = {
  RAVB: { claim: { kind: 'roadside' }, data: { monitor: 'WUNT' }, shows: 'Asignando' },
  'AAE adjuster': { claim: {}, data: { monitor: 'DEX' }, shows: /Generando|Asignando/ },
  'AAE express': { claim: { state: 'express' }, shows: 'Últimos detalles' },
  AAJU: {
    claim: { state: 'on the way', claveAjustador: helper.ajustador },
    data: helper,
    shows: 'Tu ajustador en camino a la',
    entry: /en camino|\d min/,
  },
  APROV: {
    claim: { kind: 'roadside', state: 'ASIGNADO' },
    data: helper,
    shows: 'Tu proveedor va en camino',
  },
  'APROV generic': {
    claim: { kind: 'roadside', state: 'ASIGNADO' },
    data: { ajustador: '95555' },
    shows: 'Solicitaste una grúa',
  },
  SAJU: { claim: { state: 'on the way' }, shows: /\d min/, entry: null },
  ARRAJU: { claim: { state: 'arrived' }, data: helper, shows: 'llegó' },
  ARRGRUA: { claim: { kind: 'roadside', state: 'ARRIBO' }, shows: 'llegó' },
  SELCRIS: { claim: { kind: 'glass', state: 'express' }, shows: 'Selecciona una cristalera' },
  RECVEN: { claim: {}, shows: /\d{10}/ },
  'JUR-ASIGAB': legal('Asistencia legal', 'Ok'),
  'JUR-ASIGABJO': legal('Abogado de juicio oral', 'Ok'),
  'JUR-ACTPROC': legal('Proceso legal', 'Ver detalles'),
  'JUR-CONC': legal('Proceso legal concluido', 'Ok', null),
  'JUR-LIBVEH': legal('Liberación de vehículo', 'Continuar', 'Acreditar unidad'),
  ABIERTO: lossText('Inicia tu trámite de Pérdida Total'),
  ACBACK: loss('Tu trámite de pago'),
  REVPEND: lossText('existen comentarios'),
  DOCAPROB: loss('Documentos aprobados'),
  ABACKORIG: loss('Originales recibidos', 'OK'),
  PAGOTRANS: loss('Pago realizado', 'OK'),
  PAGOCHEQM: loss('Pago realizado', 'OK'),
  CANCELADO: lossText('Acude a nuestras oficinas'),
  UNKNOWN: loss('Tu trámite de pago'),
};

test('every code of the app has a row', () => {
  const file = new URL('../src/app/notifications/push-codes.ts', import.meta.url);
  const codes = readFileSync(file, 'utf8').matchAll(/^ {2}'?([A-Z\d_-]+)'?: /gm);
  const tested = new Set(Object.keys(rows).map((name) => name.split(' ')[0]));
  expect(tested).toEqual(new Set(Array.from(codes, ([, code]) => code).concat('UNKNOWN')));
});

async function expectShown(page: Page, text: string | RegExp, way: string, onCard = false) {
  const shown = onCard ? page.locator('app-tab1').getByText(text) : heading(page, text);
  await expect(shown.first(), way).toBeVisible();
  await expect(page.locator('app-missing-data, ion-alert'), way).toHaveCount(0);
}

for (const [name, { claim, data, shows, onCard, button, entry = shows }] of Object.entries(rows))
  test(`${name} opens its screen, however it comes`, async ({ page, open, phone, sandbox }) => {
    const { claims } = await sandbox({
      customer: { policies: 1, claims: [claim] },
      ...(claim.state === 'total loss' && { file: {} }),
    });
    const [{ reporte, poliza, inciso }] = claims;
    const idNotificacion = name.split(' ')[0];
    const message = { idNotificacion, reporte, reporteXOLA: reporte, poliza, inciso, ...data };
    const card = page.locator('app-tab1').getByText(reporte).first();
    const arrives = async (way: string) => {
      await expectShown(page, shows, way, onCard);
      if (button) await page.locator('ion-modal').getByRole('button', { name: button }).tap();
      await expect(page.locator('ion-modal')).toHaveCount(0);
      await phone('link', 'zintra://open?view=menu/tabs');
      await expect(card).toBeVisible();
    };

    await open('/', { local: { proccesStatus: 'started' }, phone: { platform: 'ios' } });
    await expect(card).toBeVisible();
    await phone('push', message);
    await arrives('open');

    await phone('active', false);
    await phone('tap', message);
    await phone('active', true);
    await arrives('background');

    await page.addInitScript((message) => {
      addEventListener('DOMContentLoaded', () => (window as any).phone.tap(message));
    }, message);
    await page.reload();
    await arrives('closed');

    if (entry === null) return;
    await tap(page, 'Notificaciones');
    const entries = page.locator('app-notificacion ion-item');
    await expect(entries).toHaveCount(3);
    await entries.first().tap();
    await expect(page.locator('app-notificacion')).toBeHidden();
    await expectShown(page, entry, 'notification centre');
  });
