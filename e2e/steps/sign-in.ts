import { expect, type Page } from '@playwright/test';
import { field, fromMenu, tap } from '../taps.ts';

/** For the `store` of a phone on which nobody is signed in. */
export const signedOut = { phone: null, Uuid: null };

export const phoneField = (page: Page) => field(page, 'Celular');
export const codeField = (page: Page) => field(page, 'Código');

export async function askCode(page: Page, phone: string) {
  await phoneField(page).fill(phone);
  await tap(page, 'Enviar código');
}

export async function enterCode(page: Page, code = '123456') {
  await codeField(page).fill(code);
  await page.getByRole('checkbox').tap();
  await tap(page, 'Validar');
}

export async function signIn(page: Page, phone: string) {
  await askCode(page, phone);
  await enterCode(page);
}

export async function signOut(page: Page) {
  await fromMenu(page, 'Cerrar sesión');
  await tap(page, 'Confirmar');
  await expect(page).toHaveURL('/login');
}
