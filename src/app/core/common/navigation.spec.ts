import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouteReuseStrategy, Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Address, Navigation } from './navigation';

@Component({ template: '' })
class Page {}

@Component({ imports: [IonRouterOutlet], template: '<ion-router-outlet />' })
class App {}

const HOME = '/menu/tabs/tab1';
let nav: Navigation;

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
      provideRouter(
        [HOME, '/reporte-grua', '/grua-fotos', '/seguir-grua'].map((address) => ({
          path: address.slice(1),
          component: Page,
        })),
      ),
    ],
  });
  await TestBed.createComponent(App).whenStable();
  nav = TestBed.inject(Navigation);
  await nav.home();
  await nav.open('/reporte-grua', { report: 7, alias: undefined, status: null });
  await nav.open('/grua-fotos');
});

it.each([
  ['open', '/seguir-grua', ['/grua-fotos', '/reporte-grua?report=7', HOME]],
  ['replace', '/seguir-grua', ['/reporte-grua?report=7', HOME]],
  ['replaceAll', '/seguir-grua', [HOME]],
  ['backTo', '/reporte-grua', [HOME]],
  ['open', HOME, [HOME]],
] as const)('after %s(%s), back leads through %j', async (method, address, below) => {
  await nav[method](address);
  expect(nav.path).toBe(address);
  for (const url of below) {
    await nav.back();
    expect(TestBed.inject(Router).url).toBe(url);
  }
});

it('a page gets its query as texts', async () => {
  await nav.open('/seguir-grua', { report: 7, grua: false });
  const { queryParams } = TestBed.inject(Router).routerState.snapshot.root;
  expect(queryParams).toEqual({ report: '7', grua: 'false' });
});

it('knows the addresses of the route table only', () => {
  expectTypeOf<'/menu/tabs/tab3/1' | '/terminar-poliza/1/Ana'>().toExtend<Address>();
  expectTypeOf<'/seguir-gura'>().not.toExtend<Address>();
});
