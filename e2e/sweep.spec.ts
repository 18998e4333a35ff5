import type { Page } from '@playwright/test';
import type Axe from 'axe-core';
import { readFileSync } from 'node:fs';
import texts from '../src/assets/i18n/es.json' with { type: 'json' };
import { expect, test } from './fixtures.ts';
import { screens } from './screens/index.ts';

const KEY = new RegExp(`\\b(${Object.keys(texts).join('|')})\\.[A-Z][\\w.]+`, 'g');
const NO_VALUE = /\b(null|undefined|NaN)\b|Invalid [dD]ate|\[object |\{\{/g;

/** Where the user is: the address, the titles, the step and the windows on screen. */
const place = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('h1, app-steps, ion-title, ion-alert, ion-modal')]
      .filter((element) => element.checkVisibility())
      .reduce((place, { textContent }) => place + textContent, location.href),
  );

/** Texts that the edge of the screen, or of their box, cuts off; "…" is a choice. */
function cutOff() {
  const found: string[] = [];
  const look = (root: Document | ShadowRoot) => {
    for (const element of root.querySelectorAll('*')) {
      if (element.shadowRoot) look(element.shadowRoot);
      const { overflowX, textOverflow } = getComputedStyle(element);
      const cut = element.clientWidth > 1 && element.scrollWidth > element.clientWidth + 1;
      const text = element.textContent.trim();
      const shown = text && element.checkVisibility();
      if (cut && overflowX === 'hidden' && textOverflow === 'clip' && shown)
        found.push(`${element.tagName} ${element.className}: ${text}`);
    }
  };
  look(document);
  return found;
}

// Not through @axe-core/playwright, which sends each page the unminified source, and twice.
const AXE = readFileSync(new URL(import.meta.resolve('axe-core/axe.min.js')), 'utf8');
declare const axe: typeof Axe;

async function violations(page: Page) {
  await page.evaluate(AXE);
  return page.evaluate(async () => {
    const rules = { 'target-size': { enabled: true } };
    const { violations } = await axe.run({ rules, resultTypes: ['violations'] });
    return violations.flatMap(({ id, nodes }) =>
      nodes.map(({ target, failureSummary }) => `${id}: ${target.join()} ${failureSummary}`),
    );
  });
}

for (const screen of screens)
  test(screen.name ?? screen.path, async ({ page, show, phone }) => {
    await show(screen);
    expect(await violations(page), 'accessibility').toEqual([]);

    await page.setViewportSize({ width: 320, height: 568 });
    for (const lang of ['en', 'es']) {
      await phone('language', lang);
      await expect(page.locator('html')).toHaveAttribute('lang', lang);
      await page.evaluate(() => new Promise(requestAnimationFrame));
      // The attributes of our own elements are inputs, which may be keys: heading="TAB2.TITLE".
      const html = (await page.content()).replace(/<app-[^>]*>/g, '');
      expect(html.match(KEY), `texts missing (${lang})`).toBeNull();
      const text = await page.locator('body').innerText();
      expect(text.match(NO_VALUE), `a missing value shows (${lang})`).toBeNull();
      expect(await page.evaluate(cutOff), `wider than a small phone (${lang})`).toEqual([]);
    }

    const exits = [];
    for (const name of [texts.COMMON.BACK, texts.COMMON.CLOSE]) {
      const button = page.getByRole('button', { name, exact: true });
      if (await button.isVisible()) exits.push({ name, button });
    }
    for (const [index, { name, button }] of exits.entries()) {
      if (index) await show(screen);
      const before = await place(page);
      await button.tap();
      await expect.poll(() => place(page), `"${name}" leads somewhere`).not.toBe(before);
    }
  });
