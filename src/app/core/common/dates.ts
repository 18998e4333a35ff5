/** Reads DD/MM/YYYY, with one-digit days and months too; undefined when it is no date. */
export function readDay(text: string | null | undefined): Date | undefined {
  const [, day, month, year] = /^\s*(\d{1,2})\/(\d{1,2})\/(\d{4})/.exec(text ?? '') ?? [];
  const date = new Date(+year, +month - 1, +day);
  return date.getMonth() === +month - 1 ? date : undefined;
}

/** Writes DD/MM/YYYY. */
export const writeDay = (date: Date, separator = '/') =>
  [date.getDate(), date.getMonth() + 1, date.getFullYear()]
    .map((part) => String(part).padStart(2, '0'))
    .join(separator);

export const addDays = (date: Date, days: number) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);
