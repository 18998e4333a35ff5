import type { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import type { Address, Query } from '../../core/common/navigation';
import type { RepairRecord } from '../repair-reports.service';

/** Lists in these tables take conditions: `isWorkshop && 'KEY'`. */
export type Optional<T> = T | false | '' | undefined;
export const present = <T>(list: Optional<T>[] = []) => list.filter((item): item is T => !!item);

/** A dictionary key, or a sentence made of keys and fixed words. It is markup: a server's text goes in `params`. */
export type Words = string | string[];
export const bold = (words: string) => ['<strong>', words, '</strong>'];

/** A paragraph, a date with its label, or a divider. */
export type Line = Words | { label: string; dates: string[] } | typeof DIVIDER;
export const DIVIDER = { divider: true } as const;

/** Without a date, the label is left out too. */
export const dateRow = (label: string, ...dates: string[]): Optional<Line> =>
  dates.some(Boolean) && { label, dates: present(dates) };

export interface Amount {
  label: string;
  /** As the insurer has written it. */
  value: string;
  paid?: boolean;
  /** What its question mark explains. */
  help?: Optional<{ heading: string; message: string }>;
  note?: Optional<string>;
}

export type Action = { text: string } & ({ dials: string } | { opens: Address; query?: Query });

/** Two buttons must not read the same: the first one stays. */
export const distinct = (actions: Optional<Action>[]) =>
  present(actions).filter(
    ({ text }, index, all) => all.findIndex((action) => action.text === text) === index,
  );

export interface ContactCard {
  title: Words;
  name: string;
  rows?: Optional<[icon: 'map-pin' | 'envelope-simple', text: string]>[];
  /** Dials. */
  phone: Optional<string>;
}

/** What a screen says about a repair, from top to bottom. `ExplanationComponent` draws it. */
export interface Explanation {
  /** One to three imported duotone icons, the subject first. */
  picture: Record<string, string>;
  overline?: Words;
  title?: Optional<Words>;
  lines?: Optional<Line>[];
  /** A card of its own: sentences above amounts. */
  payment?: Optional<{ lines?: Optional<Words>[]; amounts: Optional<Amount>[] }>;
  contacts?: Optional<ContactCard>[];
  /** The footer's buttons, the main one first. */
  actions?: Optional<Action>[];
  /** For the placeholders of all texts: dictionary keys, or other texts, which are shown as plain text. */
  params?: Record<string, string>;
}

/** Gives nothing when the screen has nothing to say about this repair. */
export type Explain = (repair: Repair) => Optional<Explanation>;

/** A record, and what the tables derive from it. A date that cannot be read is empty. */
export type Repair = ReturnType<typeof withFacts>;

export function withFacts(
  record: RepairRecord,
  dates: Pick<CommonsFunctionsService, 'addBussinessDays' | 'formatDate'>,
) {
  const isWorkshop = record.tallerAgencia === 'T';
  const day = (date?: string | null) => dates.formatDate(date ?? '');
  const week = [...record.semanaEstimada.matchAll(/\b(\d\d)(\d\d)(\d{4})\b/g)].map(([, ...parts]) =>
    day(parts.join('/')),
  );
  return {
    ...record,
    isWorkshop,
    isAgency: record.tallerAgencia === 'A',
    hasPromise: record.fechaPromesa !== '',
    /** "08 de junio" */
    day,
    /** "25 de octubre al 02 de noviembre" */
    week: present(week).length === 2 ? week.join(' al ') : '',
    businessDayAfter: (date: string) => dates.addBussinessDays(date),
    /** The business day after the adjudication, or after `otherwise` while there is none. */
    afterAdjudication: (otherwise: string) =>
      dates.addBussinessDays(
        record.fechaAdjudicacion === '' ? otherwise : (record.fechaAdjudicacion ?? ''),
      ),
  };
}
