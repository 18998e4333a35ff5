/*
 * Walks through the app as three kinds of customer and leaves numbered screenshots, which are
 * compared with nothing. Each test first sets up its customer in the sandbox, then opens the app
 * in English, then taps from screen to screen. A step works only on the screen that the step
 * before it left open, so the order of taps and of `pressBack` matters.
 */
import { expect, test } from './fixtures.ts';
import { tap, field, tapSegment, pressBack } from './taps.ts';
import { photo } from './report-steps.ts';
test.use({ viewport: { width: 320, height: 568 } });
/**
 * Waits 700 ms so that movement on the screen can end before the shot. A name used twice
 * overwrites the earlier picture, hence the customer's number in the card names.
 */
const S = async (page: any, n: string) => {
  await page.waitForTimeout(700);
  await page.screenshot({ path: `/tmp/rp/t/${n}.png` });
};
const en = { store: { lang: 'en' }, phone: { photo } };
// The number ending in 0 also takes the help and the `Yes` branches, giving shots a to f; the
// other gives a, c and d.
for (const like of ['5510000000', '5510000011'])
  test('card ' + like, async ({ page, open, sandbox }) => {
    await sandbox({ customer: { like } });
    await open('/', en);
    await tap(page, 'Collision');
    await S(page, like + 'a');
    if (like.endsWith('0')) {
      await page.locator('app-help-button').tap();
      await S(page, like + 'b');
      await tap(page, 'OK');
    }
    await tap(page, /^Circulation card/i);
    await page.locator('app-circulation-report img').waitFor();
    await tap(page, /^Circulation card/i);
    await tap(page, /View photo/i);
    await S(page, like + 'c');
    await pressBack(page);
    await page.locator('app-circulation-report app-main-button ion-button').tap();
    await S(page, like + 'd');
    if (like.endsWith('0')) {
      await tap(page, /^Yes/);
      await S(page, like + 'e');
      await pressBack(page);
      await S(page, like + 'f');
    }
  });
test('policy', async ({ page, open, sandbox }) => {
  await sandbox({ customer: { like: '5510000001' } });
  await open('/', en);
  await page.locator('#coach-polizas').tap();
  await S(page, 'p1');
  await tap(page, /View detail/);
  await S(page, 'p2');
  await tap(page, 'Edit');
  await S(page, 'p3');
  await pressBack(page);
  await tapSegment(page, 'Coverage');
  await page.locator('summary').first().tap();
  await S(page, 'p4');
  await tapSegment(page, 'Receipts');
  await page.locator('summary:has(.warn)').first().tap();
  await S(page, 'p5');
  await tap(page, /pay$/i);
  await S(page, 'p6');
  await page.locator('ion-radio').last().tap();
  await field(page, /mail/i).fill(
    'anamariadelosangeles.rodriguezhernandez@correoelectronico.com.mx',
  );
  await page.locator('app-payment app-main-button ion-button').tap();
  await S(page, 'p7');
});
test('list', async ({ page, open, sandbox }) => {
  await sandbox({ customer: { like: '5520000009' } });
  await open('/', en);
  await S(page, 'r0');
  await page.locator('#coach-seguimiento').tap();
  await S(page, 'r1');
  await tap(page, /View detail/);
  await S(page, 'r2');
  await tapSegment(page, 'Help');
  await page.locator('ion-radio').first().tap();
  await field(page, /Attention/).fill('a');
  await S(page, 'r3');
  // The form goes out in two taps, so r4 shows the step between `Continue` and `Send request`.
  await tap(page, 'Continue');
  await S(page, 'r4');
  await tap(page, 'Send request');
  await S(page, 'r5');
});
