import { WordCasePipe } from '../../core/common/pipes';

/** Puts the driver's name before a translated text: "Ana, espera unos minutos", or without one "Espera unos minutos". */
export function greeting(name: string | null | undefined, text: string): string {
  const words = text.replace(/^, */, '').replaceAll(/ *<br> */g, ' ');
  return name?.trim() ? `${name.trim()}, ${words}` : words.charAt(0).toUpperCase() + words.slice(1);
}

/** "JUAN PEREZ" is "Juan Perez". */
export const personName = (name: string | null | undefined) => new WordCasePipe().transform(name);

/** "nissan versa" is "Nissan Versa"; capitals stay, as in "BMW X1". */
export const vehicleName = (name: string | null | undefined) =>
  name?.replace(/(^|\s)\p{L}/gu, (start) => start.toUpperCase());
