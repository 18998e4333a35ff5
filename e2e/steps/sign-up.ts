// A new customer's first minutes, by taps alone.
import en from '../../src/assets/i18n/en.json' with { type: 'json' };
import es from '../../src/assets/i18n/es.json' with { type: 'json' };
import { expect, test as base } from '../fixtures.ts';
import { field, heading, tap } from '../taps.ts';
import { signedOut } from './sign-in.ts';

interface Newcomer {
  lang?: 'es' | 'en';
  /** Whether a policy is linked on the way. */
  policy?: boolean;
  /** Of `window.phone`: position, photo... */
  phone?: Record<string, unknown>;
}

export const test = base.extend<{
  /** Starts a fresh app, signs `number` up, and ends on the home with the tour skipped. */
  signUp(newcomer?: Newcomer): Promise<void>;
}>({
  signUp: ({ page, number, sandbox, open }, use) =>
    use(async ({ lang = 'es', policy = true, phone } = {}) => {
      const { ACCOUNT, ADD_POLICY, COACHMARK, LOGIN, ONBOARDING } = { es, en }[lang];
      const { policies } = await sandbox({
        customer: { policies: policy ? [{ linked: false, conditions: 'none' }] : [] },
      });
      const store = { ...signedOut, first: null, tutorial_seen: null };
      await open('/', { store, phone });
      await page.getByRole('radio', { name: { es: 'Español', en: 'English' }[lang] }).tap();
      for (const slide of [1, 2, 3, 4] as const) {
        await tap(page, COACHMARK.NEXT);
        await expect(heading(page, ONBOARDING[`SLIDE${slide}_TITLE`])).toBeInViewport();
      }
      await tap(page, COACHMARK.NEXT);
      await tap(page, ACCOUNT.CREATE_ACCOUNT);
      await field(page, LOGIN.PHONE_LABEL).fill(number);
      await tap(page, LOGIN.SEND_CODE);
      await field(page, LOGIN.CODE_LABEL).fill('123456');
      await page.getByRole('checkbox').tap();
      await tap(page, LOGIN.VALIDATE);
      await tap(page, policy ? LOGIN.ADD_POLICY : LOGIN.GO_TO_PROFILE);

      for (const { poliza, vin } of policies) {
        await field(page, ADD_POLICY.POLICY_NUMBER_PLACEHOLDER).fill(poliza);
        await tap(page, ADD_POLICY.SEARCH_POLICY);
        await field(page, ADD_POLICY.LAST_5_SERIAL).fill(vin.slice(-5));
        await tap(page, ADD_POLICY.CONTINUE);
        await field(page, ADD_POLICY.PLATES).fill('ABC123');
        await tap(page, ADD_POLICY.CONTINUE);
        await field(page, ADD_POLICY.POLICY_NICKNAME).fill('Mi carro');
        await field(page, ADD_POLICY.NAME_PLACEHOLDER).fill('Elena');
        await field(page, ADD_POLICY.PATERNAL_LASTNAME).fill('Ruiz');
        await field(page, ADD_POLICY.MATERNAL_LASTNAME).fill('Mora');
        await tap(page, ADD_POLICY.ADD_POLICY_BUTTON);
        await tap(page, ADD_POLICY.FINISH);
        await page.getByRole('tab').first().tap();
      }
      await tap(page, COACHMARK.SKIP);
      await expect(page).toHaveURL('/menu/tabs/tab1');
    }),
});
