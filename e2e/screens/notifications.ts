import type { Page } from '@playwright/test';
import type { Screen } from './index.ts';

/** A message about a claim's legal case has come. */
const legal = (idNotificacion: string) => (page: Page) =>
  page.evaluate((message) => (window as any).phone.push(message), {
    idNotificacion,
    reporte: '04260000001',
  });

const entry = { date: '25/12/2026, 9:05 pm', reporte: '04260000001' };

export default [
  {
    path: '/notificacion',
    store: {
      notificaciones: [
        {
          ...entry,
          title: 'Reporte de colisión activo',
          body: 'Tu ajustador llegó',
          url: '/llegada-ajustador',
        },
        { ...entry, title: '', body: 'El pago fue realizado', url: '/seguir-ajustador' },
        {
          ...entry,
          title: 'Reporte de jurídico',
          body: 'Se asignó un abogado especializado en juicios orales, para más información consulta tu app Zintra',
          url: 'active-reports',
        },
        { ...entry, title: 'Reporte de pérdida total activo' },
      ],
    },
  },
  { path: '/notificacion', name: 'no-notifications' },
  { path: '/menu/tabs', name: 'legal-news', act: legal('JUR-ASIGAB') },
  { path: '/menu/tabs', name: 'legal-release', act: legal('JUR-LIBVEH') },
] satisfies Screen[];
