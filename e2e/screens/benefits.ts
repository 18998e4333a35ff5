import { tap } from '../taps.ts';
import type { Screen } from './index.ts';

export default [
  { name: 'benefits', path: '/beneficios' },
  { name: 'benefits registration', path: '/kyb-registro' },
  {
    name: 'benefits policies',
    path: '/kyb-registro',
    order: { customer: { like: '5510000002' } },
    async act(page) {
      await tap(page, /^Pólizas/);
      await page.locator('app-choice-sheet ion-item').last().hover();
    },
  },
  { name: 'benefits code', path: '/kyb-otp' },
  ...['morsk', 'vitarel', 'pmw', 'sorvelin'].map((partner) => ({
    name: `benefits ${partner}`,
    path: `/beneficio-${partner}`,
  })),
] satisfies Screen[];
