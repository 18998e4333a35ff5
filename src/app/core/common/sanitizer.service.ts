import { Injectable } from '@angular/core';

/** The characters that each filter removes. */
const UNWANTED = {
  soloLetras: /[^A-Za-zÁÉÍÓÚÜÑáéíóúüñ\s]/g,
  soloNumeros: /[^0-9]/g,
  alfanumerico: /[^A-Za-z0-9ÁÉÍÓÚÑáéíóúñ\s]/g,
  sinCaracteresEspeciales: /[^\w\s]/g,
  correo: /[^\w@.-]/g,
};

export type Filter = keyof typeof UNWANTED;

/** Removes the characters that a field does not allow from a typed value. The hyphen of a double surname becomes a blank. */
export function sanitize(value: string | number | null | undefined, tipo?: Filter): string {
  const text = String(value ?? '');
  const spaced = tipo === 'soloLetras' ? text.replaceAll('-', ' ') : text;
  return tipo ? spaced.replace(UNWANTED[tipo], '') : spaced;
}

@Injectable({ providedIn: 'root' })
export class SanitizerService {
  readonly sanitize = sanitize;
}
