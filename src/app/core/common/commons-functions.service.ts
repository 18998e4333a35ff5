import { inject, Injectable } from '@angular/core';
import { Maps } from '../maps/maps';
import { fromBase64 } from '../platform/base64';
import { Dialler } from '../platform/dialler';
import { Documents } from '../platform/documents';
import { addDays, addThreeBusinessDays, isSameDay, readDay, writeDate } from './dates';

/** What the server gives as a number stays as it is. */
const fill = (text: string | null | undefined, length: number) =>
  typeof text === 'string' && text ? text.padStart(length, '0') : (text ?? '');

/** The policy number as keys and requests want it. */
export const cerosPoliza = (poliza: string | null | undefined) => fill(poliza, 10);

/** The number of a policy's vehicle as keys and requests want it. */
export const cerosInciso = (inciso: string | null | undefined) => fill(inciso, 4);

/** Small things that many screens need. Dates come as DD/MM/YYYY. */
@Injectable({ providedIn: 'root' })
export class CommonsFunctionsService {
  private readonly maps = inject(Maps);
  private readonly dialler = inject(Dialler);
  private readonly documents = inject(Documents);

  readonly cerosPoliza = cerosPoliza;
  readonly cerosInciso = cerosInciso;

  /** Screens use the `Dialler` itself. */
  callNumber = (number: string) => this.dialler.call(number);

  /** Opens a PDF that came as Base64 text. */
  async downloadPDF(file: string, name: string): Promise<void> {
    await this.documents.openWith(name, new Blob([fromBase64(file)], { type: 'application/pdf' }));
  }

  /** "05 de marzo" */
  formatDate = (day: Date | string | undefined) => writeDate(day, "dd 'de' MMMM");

  /** "05/marzo/2024" */
  formatDetaiLDate = (day: string) => writeDate(day, 'dd/MMMM/yyyy');

  /** Three working days later, as in `formatDate`. From Wednesday on a weekend lies between. */
  addBussinessDays(day: string): string {
    const date = readDay(day);
    return this.formatDate(date && addThreeBusinessDays(date));
  }

  /** When two days have gone by since the report: that date, "hoy", or -1 when it is over. No screen calls it. */
  addTwoDays(dateReport: string, localDate: string): string | -1 {
    const report = readDay(dateReport);
    const today = readDay(localDate);
    if (!report || !today) return -1;
    const due = addDays(report, 2);
    return isSameDay(due, today) ? 'hoy' : due > today ? writeDate(due) : -1;
  }

  async getCityAndState(lat: number, lng: number): Promise<{ city: string; state: string }> {
    const { parts } = await this.maps.address({ lat, lng });
    const name = (type: string) =>
      parts.filter(({ types }) => types.includes(type)).at(-1)?.short_name ?? '';
    return { city: name('locality'), state: name('administrative_area_level_1') };
  }
}
