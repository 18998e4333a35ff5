import { Injectable } from '@angular/core';

/** The characters that each filter removes. */
const UNWANTED: Record<string, RegExp> = {
  soloLetras: /[^A-Za-zÁÉÍÓÚÑáéíóúñ\s]/g,
  soloNumeros: /[^0-9]/g,
  alfanumerico: /[^A-Za-z0-9ÁÉÍÓÚÑáéíóúñ\s]/g,
  sinCaracteresEspeciales: /[^\w\s]/g,
  correo: /[^\w@.-]/g,
};

/** Removes the characters that a field does not allow from a typed value. */
@Injectable({ providedIn: 'root' })
export class SanitizerService {
  sanitize(value: string | number | null | undefined, tipo = ''): string {
    return String(value ?? '').replace(UNWANTED[tipo] ?? '', '');
  }
}
