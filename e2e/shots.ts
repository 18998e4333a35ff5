import { test } from './fixtures.ts';
import { screens } from './screens/index.ts';

const sizes = [
  [390, 844],
  [320, 568],
];
for (const screen of screens)
  for (const [width, height] of sizes) {
    const name = screen.name ?? screen.path;
    test(`${name} ${width}`, async ({ page, show }) => {
      await page.setViewportSize({ width, height });
      await show(screen);
      const file = `${name.replace(/\W+/g, '-').replace(/^-|-$/g, '')}-${width}.png`;
      await page.screenshot({ path: `test-results/${file}` });
    });
  }

const SHOWN = [
  'home',
  'report: place',
  'follow adjuster map',
  'glass-car',
  'repair-dashboard',
  'total-loss steps',
];

test('README', async ({ page, show }) => {
  const pictures: string[] = [];
  for (const name of SHOWN) {
    await show(screens.find((screen) => screen.name === name)!);
    pictures.push((await page.screenshot()).toString('base64'));
  }
  await page.setViewportSize({ width: SHOWN.length * 430 + 40, height: 924 });
  await page.setContent(`
    <style>
      body { display: flex; justify-content: space-between; margin: 0; padding: 40px; background: #f1e6ef }
      img { border-radius: 28px; box-shadow: 0 8px 32px #6f1c7540 }
    </style>
    ${pictures.map((picture) => `<img src="data:image/png;base64,${picture}" />`).join('')}`);
  await page.screenshot({ path: 'docs/screenshot.png' });
});
