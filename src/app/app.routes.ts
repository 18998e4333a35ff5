import { Routes } from '@angular/router';

export const routes: Routes = [
  {
    path: '**',
    loadComponent: () => import('./shell/not-here/not-here.page').then((m) => m.NotHerePage),
  },
];
