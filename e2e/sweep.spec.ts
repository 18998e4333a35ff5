import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { expect, test } from './fixtures.ts';
import { screens } from './screens/index.ts';

const dictionary = (lang: string) =>
  JSON.parse(readFileSync(new URL(`../src/assets/i18n/${lang}.json`, import.meta.url), 'utf8'));

/** Where the user is: the address, the titles and the windows on screen. */
const place = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('h1, ion-title, ion-alert, ion-modal')]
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

for (const lang of ['es', 'en']) {
  const texts = dictionary(lang);
  const keys = new RegExp(`\\b(${Object.keys(texts).join('|')})\\.[A-Z][\\w.]+`, 'g');

  for (const screen of screens)
    test(`${screen.name ?? screen.path} (${lang})`, async ({ page, show }) => {
      const start = () => show({ ...screen, store: { ...screen.store, lang } });
      await start();
      expect((await page.content()).match(keys), 'texts missing in the dictionary').toBeNull();

      const { violations } = await new AxeBuilder({ page })
        .options({ rules: { 'target-size': { enabled: true } } })
        .analyze();
      const found = violations.flatMap(({ id, nodes }) =>
        nodes.map(({ target, failureSummary }) => `${id}: ${target} ${failureSummary}`),
      );
      expect(found, 'accessibility').toEqual([]);

      await page.setViewportSize({ width: 320, height: 568 });
      expect(await page.evaluate(cutOff), 'wider than a small phone').toEqual([]);

      if (lang === 'en') return;
      for (const name of [texts.COMMON.BACK, texts.COMMON.CLOSE]) {
        const button = page.getByRole('button', { name, exact: true });
        if (!(await button.isVisible())) continue;
        const before = await place(page);
        await button.tap();
        await expect.poll(() => place(page), `"${name}" leads somewhere`).not.toBe(before);
        await start();
      }
    });
}
