import { addDays, format, isValid, parseISO, startOfDay } from 'date-fns';
import { enUS } from 'date-fns/locale/en-US';
import { es } from 'date-fns/locale/es';
import type { Lang } from './language';

// Every date is read, written and counted through this module. Export here what else you need of date-fns.
export { addDays, differenceInCalendarDays, isSameDay, startOfDay } from 'date-fns';

type Text = string | null | undefined;

/** The ways a date is written, as patterns of date-fns. Add yours here: "DD" and "YYYY" mean other things there. */
export type Pattern =
  | 'dd/MM/yyyy'
  | 'dd-MM-yyyy'
  | 'dd/MM/yyyy HH:mm'
  | 'dd/MM/yyyy, h:mm aaa' // 05/03/2024, 2:07 pm
  | 'dd/MMMM/yyyy' // 05/marzo/2024
  | 'dd / MMMM / yyyy'
  | "dd 'de' MMMM" // 05 de marzo
  | 'dd MMM yyyy' // 05 mar 2024
  | 'yyyy-MM-dd'
  | 'yyyy-MM-dd HH:mm'
  | "yyyy-MM-dd'T'HH:mm" // the value of a date-and-time field
  | "yyyy-MM-dd'T'HH:mmxxx" // 2024-03-05T14:07-06:00
  | "yyyy-MM-dd'T'HH:mm:ssxxx"
  | 'HH:mm';

const DAY_FIRST = /^(\d\d?)\/(\d\d?)\/(\d{4})(?:,? +(\d\d?):(\d\d)(:\d\d)?(?: ?([ap])\.? ?m)?)?/i;

/**
 * Reads "5/3/2024", "05/03/2024 14:07", "05/03/2024, 2:07 pm" and ISO texts such as "2024-03-05 14:07", in local
 * time unless the text has an offset. Undefined when it is no date.
 */
export function readDate(text: Text): Date | undefined {
  const trimmed = text?.trim() ?? '';
  const iso = /^\d{4}-\d\d-\d\d/.test(trimmed) ? trimmed : dayFirstAsIso(trimmed);
  const date = parseISO(iso);
  return isValid(date) ? date : undefined;
}

/** As `readDate`, but the start of that day. */
export function readDay(text: Text): Date | undefined {
  const date = readDate(text);
  return date && startOfDay(date);
}

/**
 * `writeDate(new Date())` is "05/03/2024"; `writeDate('5/3/2024', "dd 'de' MMMM")` is "05 de marzo". Empty for what
 * is no date. Month names are Spanish in every language of the app, unless `lang` is given.
 */
export function writeDate(date: Date | Text, pattern: Pattern = 'dd/MM/yyyy', lang: Lang = 'es') {
  const read = date instanceof Date ? date : readDate(date);
  return read && isValid(read) ? format(read, pattern, { locale: { es, en: enUS }[lang] }) : '';
}

/** As the insurer counts three business days: holidays are not known. */
export const addThreeBusinessDays = (date: Date) => addDays(date, date.getDay() < 3 ? 3 : 5);

/** For sorting date texts, the earliest first. What is no date comes before all others. */
export const compareDates = (a: Text, b: Text) => +(readDate(a) ?? 0) - +(readDate(b) ?? 0);

// The library's own `parse` would add as much to the first load as all the rest of it.
function dayFirstAsIso(text: string): string {
  const match = DAY_FIRST.exec(text);
  if (!match) return '';
  const [, day, month, year, hour = '0', minutes = '00', seconds = '', half] = match;
  const hours = half ? (+hour % 12) + (/p/i.test(half) ? 12 : 0) : hour;
  const two = (part: string | number) => String(part).padStart(2, '0');
  return `${year}-${two(month)}-${two(day)}T${two(hours)}:${minutes}${seconds}`;
}
