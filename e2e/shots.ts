import { test } from './fixtures.ts';
import { screens } from './screens/index.ts';

for (const screen of screens) {
  const name = screen.name ?? screen.path;
  for (const [width, height] of [
    [390, 844],
    [320, 568],
  ])
    test(`${name} ${width}`, async ({ page, show }) => {
      await page.setViewportSize({ width, height });
      await show(screen);
      const file = `${name.replace(/\W+/g, '-').replace(/^-|-$/g, '')}-${width}.png`;
      await page.screenshot({ path: `test-results/${file}` });
    });
}
