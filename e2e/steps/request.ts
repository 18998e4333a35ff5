// The steps of a request for roadside help.
import type { Page } from '@playwright/test';
import { searchPlace } from './report.ts';
import { answerAlert, tap } from '../taps.ts';

export async function toDestination(page: Page) {
  await tap(page, 'Continuar');
  await answerAlert(page, 'Ingresa el destino');
}

export async function toCheck(page: Page) {
  await searchPlace(page, 'Toluca');
  await tap(page, 'Continuar');
  await answerAlert(page, 'Revisa ubicaciones');
}
