import en from '../../assets/i18n/en.json';
import es from '../../assets/i18n/es.json';
import { MILESTONES } from '../claims/flow/express-track';
import { statusOf } from '../claims/status-text';
import { ActiveReportCard } from '../core/backend/colision.service';
import { PUSH_CODES, stepOf } from './push-codes';

const textOf = (dictionary: object, key: string): unknown =>
  key
    .split('.')
    .reduce<unknown>((group, name) => (group as Record<string, unknown>)?.[name], dictionary);

/** Each code gives other texts for an adjuster, a tracked provider and one that cannot be followed. */
const messages = [{ monitor: 'DEX' }, { ajustador: '1' }, { ajustador: '95555' }];
const ofMessages = PUSH_CODES.flatMap((idNotificacion) =>
  messages.map((message) => {
    const { record, text } = stepOf({ idNotificacion, ...message }, null);
    return record?.mensaje ?? text;
  }),
);
const ofExpress = Object.values(MILESTONES).map((milestone) => {
  const text = 'step' in milestone && 'mensaje' in milestone.step && milestone.step.mensaje;
  return text && (textOf(es, text) ?? text);
});
const texts = new Set([...ofMessages, ...ofExpress].filter(Boolean));

it.each([...texts])('the status "%s" has an English text', (mensaje) => {
  expect(textOf(en, statusOf({ mensaje } as ActiveReportCard))).toEqual(expect.any(String));
});
