import { Injectable } from '@angular/core';

/** What each filter takes out. */
const UNWANTED: Record<string, RegExp> = {
  soloLetras: /[^A-Za-zÁÉÍÓÚÑáéíóúñ\s]/g,
  soloNumeros: /[^0-9]/g,
  alfanumerico: /[^A-Za-z0-9ÁÉÍÓÚÑáéíóúñ\s]/g,
  sinCaracteresEspeciales: /[^\w\s]/g,
  correo: /[^\w@.-]/g,
};

/** Keeps of a typed value what a field is made for. */
@Injectable({ providedIn: 'root' })
export class SanitizerService {
  sanitize(value: unknown, tipo = ''): string {
    return String(value ?? '').replace(UNWANTED[tipo] ?? '', '');
  }
}
