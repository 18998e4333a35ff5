// What a finger finds on screen. Ionic keeps the pages below in the document; only what is visible counts.
import { expect, type Page, test } from '@playwright/test';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';

/** A text is the whole name; a pattern finds a part of it. */
type Name = string | RegExp;

const visible = (page: Page, role: Parameters<Page['getByRole']>[0], name: Name, exact = false) =>
  page.getByRole(role, { name, exact }).filter({ visible: true });

/** A button, a link or a tab; of several with one name the first. */
export const button = (page: Page, name: Name) =>
  (['button', 'link', 'tab'] as const)
    .map((role) => visible(page, role, name, true))
    .reduce((one, other) => one.or(other))
    .first();

/** Waits for a page change to end first: the page that leaves may have a button of the same name. */
export async function tap(page: Page, name: Name) {
  await button(page, name).waitFor();
  await page.waitForFunction(() =>
    [...document.querySelectorAll('ion-router-outlet')].every(
      (outlet) =>
        !outlet.checkVisibility() ||
        outlet.querySelectorAll(':scope > .ion-page:not(.ion-page-hidden)').length < 2,
    ),
  );
  await button(page, name).tap();
}

/** The filled button at the foot of the page, whatever it says. */
export const tapMainButton = (page: Page) =>
  page.locator('ion-footer ion-button').filter({ visible: true }).first().tap();

export async function fromMenu(page: Page, entry: string) {
  await tap(page, 'Menú');
  await page.locator('ion-menu').getByText(entry, { exact: true }).tap();
}

/** By a part of its label. */
export const field = (page: Page, label: Name) => visible(page, 'textbox', label);

/** By a part of its text. */
export const heading = (page: Page, text: Name) => visible(page, 'heading', text);

/** Waits until only the page with this title is in sight. */
export const expectTitle = (page: Page, title: string) =>
  expect(page.locator('h1').filter({ visible: true })).toHaveText([title]);

export const pickRadio = (page: Page, name: string) =>
  page.getByRole('radio', { name, exact: true }).tap();

export const alert = (page: Page) => page.locator('ion-alert');

export const tapSegment = (page: Page, text: Name) =>
  page.locator('ion-segment-button').filter({ hasText: text, visible: true }).tap();

/** Presses the phone's own back button. */
export const pressBack = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('backbutton')));

/** Taps a button that opens the file chooser, and picks a file: a PDF, unless `buffer` is another. Gives its path. */
export async function pickFile(
  page: Page,
  button: Name,
  name: string,
  buffer = Buffer.from('%PDF-1.4'),
) {
  // From disk, because Playwright is slow at handing a large buffer to the page.
  const path = test.info().outputPath(crypto.randomUUID(), name);
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, buffer);
  // Phones refuse a chooser that is asked for too long after the tap.
  const askedDuring = page.evaluate(
    () =>
      new Promise((resolve) => {
        const { showPicker } = HTMLInputElement.prototype;
        HTMLInputElement.prototype.showPicker = function () {
          resolve(window.event?.type);
          showPicker.call(this);
        };
      }),
  );
  const chooser = page.waitForEvent('filechooser');
  await tap(page, button);
  expect(await askedDuring).toBe('click');
  await (await chooser).setFiles(path);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  return path;
}

/** Call it before the app opens. Links to the dialler and to web pages are then noted, not followed. */
export async function followedLinks(page: Page) {
  await page.addInitScript(() => {
    const links: string[] = ((window as any).followedLinks = []);
    document.addEventListener('click', (event) => {
      if (!(event.target instanceof HTMLAnchorElement) || event.defaultPrevented) return;
      event.preventDefault();
      links.push(event.target.href);
    });
  });
  return () => page.evaluate<string[]>(() => (window as any).followedLinks);
}

/** What analytics hears from now on. "click home_top crear_reporte home" is action, category, label and screen. */
export function heardEvents(page: Page) {
  const heard: Promise<string>[] = [];
  page.on('console', (message) => {
    if (!/^(screen_view|evento_interactivo) /.test(message.text())) return;
    const values = message.args()[1].jsonValue();
    heard.push(values.then((values) => Object.values(values).join(' ')));
  });
  return () => Promise.all(heard);
}

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true });

/** Picks an option of the select with this label. */
export async function choose(page: Page, label: string, option: string) {
  await page.locator('ion-select').filter({ hasText: label, visible: true }).tap();
  await page.locator('ion-action-sheet button').filter({ hasText: option }).first().tap();
  await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
}

/** Taps a button of the alert that says this, and waits until it has gone. */
export async function answerAlert(page: Page, text: string, button: Name = 'ACEPTAR') {
  const alert = page.locator('ion-alert', { hasText: text });
  await alert.getByRole('button', { name: button }).tap();
  await expect(alert).toHaveCount(0);
}

/** As `answerAlert`, for a sheet or a notice too. */
export async function closeWindow(page: Page, text: string, button: string) {
  const window = page.locator('ion-modal, ion-alert');
  await expect(window).toContainText(text);
  await tap(page, button);
  await expect(window).toHaveCount(0);
}
