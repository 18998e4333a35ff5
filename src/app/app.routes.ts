import { Routes } from '@angular/router';
import { Tab1Page } from './home/tab1/tab1.page';
import { TerminarComponent } from './policies/add/terminar.page';
import { Tab3Page } from './policies/list/tab3.page';
import { MenuPage } from './shell/menu/menu.page';
import { StartPage } from './shell/start/start.page';
import { Tab4Page } from './shell/tabs/tab4.page';
import { TabsPage } from './shell/tabs/tabs.page';
import { AccountComponent } from './sign-in/account/account.page';
import { LoginPage } from './sign-in/login/login.page';
import { OnboardingComponent } from './sign-in/onboarding/onboarding.page';
import { VersionComponent } from './sign-in/version/version.page';

/** The way to a reported collision: `PreloadAfterStart` fetches these screens before all others. */
const urgent = { urgent: true };
const requestPhotos = () => import('./roadside/request/asistencia-fotos.page');
const polizas = () => import('./policies/picker/polizas.page');

/**
 * Every address of the app. The type `Address` is made from it. Screens with `component` are in the first
 * load; the others are their file's default export and follow in the background. An address that is not here
 * opens nothing.
 */
export const routes = [
  { path: '', pathMatch: 'full', component: StartPage },
  {
    path: 'menu',
    component: MenuPage,
    children: [
      { path: '', pathMatch: 'full', redirectTo: '/menu/tabs/tab1' },
      {
        path: 'tabs',
        component: TabsPage,
        children: [
          { path: '', pathMatch: 'full', redirectTo: '/menu/tabs/tab1' },
          { path: 'tab1', component: Tab1Page },
          { path: 'tab2', loadComponent: () => import('./procedures/tab2.page') },
          { path: 'tab3/:flag', component: Tab3Page },
          { path: 'tab4', component: Tab4Page },
        ],
      },
      { path: 'polizas', loadComponent: polizas },
    ],
  },

  // Application core
  { path: 'show-photo', loadComponent: () => import('./shell/photo/show-photo.page') },

  // Sign-in and notifications
  { path: 'version', component: VersionComponent },
  { path: 'onboarding', component: OnboardingComponent },
  { path: 'account', component: AccountComponent },
  { path: 'login', component: LoginPage },
  { path: 'notificacion', loadComponent: () => import('./notifications/notificacion.page') },

  // Policies
  { path: 'terminar-poliza/:poliza/:nombre', component: TerminarComponent },
  { path: 'polizas', loadComponent: polizas },
  { path: 'detalle-poliza', loadComponent: () => import('./policies/detail/detalle-poliza.page') },
  { path: 'agregar-poliza', loadComponent: () => import('./policies/add/agregar-poliza.page') },
  { path: 'editar-poliza', loadComponent: () => import('./policies/edit/editar-poliza.page') },
  {
    path: 'recibos-segment',
    loadComponent: () => import('./policies/detail/recibos-segment.page'),
  },
  { path: 'payment', loadComponent: () => import('./policies/payment/payment.page') },

  // Home and reports
  { path: 'active-reports', loadComponent: () => import('./home/reports/active-reports.page') },
  {
    path: 'reporte-historico',
    loadComponent: () => import('./home/reports/reporte-historico.page'),
  },
  {
    path: 'detalle-historial',
    loadComponent: () => import('./home/reports/detalle-historial.page'),
  },

  // Collision and adjuster
  { path: 'ajustador', loadComponent: () => import('./collision/follow/ajustador.page') },
  { path: 'mapa-ajustador', loadComponent: () => import('./collision/follow/mapa-ajustador.page') },
  {
    path: 'seguir-ajustador',
    data: urgent,
    loadComponent: () => import('./collision/follow/seguir-ajustador.page'),
  },
  {
    path: 'reporte-colision',
    data: urgent,
    loadComponent: () => import('./collision/report/reporte-colision.page'),
  },
  {
    path: 'colision-ubicacion',
    data: urgent,
    loadComponent: () => import('./collision/report/colision-ubicacion.page'),
  },
  {
    path: 'colision-confirmar',
    data: urgent,
    loadComponent: () => import('./collision/report/colision-confirmar.page'),
  },
  {
    path: 'cambiar-ubicacion',
    loadComponent: () => import('./collision/move/cambiar-ubicacion.page'),
  },
  {
    path: 'llegada-ajustador',
    loadComponent: () => import('./collision/follow/llegada-ajustador.page'),
  },
  {
    path: 'ajustador-en-camino',
    loadComponent: () => import('./collision/follow/ajustador-en-camino.page'),
  },
  {
    path: 'ajustador-llego',
    loadComponent: () => import('./collision/follow/ajustador-llego.page'),
  },
  {
    path: 'editar-ubicacion',
    loadComponent: () => import('./collision/move/editar-ubicacion.page'),
  },
  {
    path: 'buscando-ajustador',
    loadComponent: () => import('./collision/follow/buscando-ajustador.page'),
  },

  // Tow truck
  { path: 'reporte-grua', loadComponent: () => import('./tow/request/reporte-grua.page') },
  { path: 'grua-ubicacion', loadComponent: () => import('./tow/request/grua-ubicacion.page') },
  { path: 'grua-confirmar', loadComponent: () => import('./tow/request/grua-confirmar.page') },
  { path: 'grua-fotos', loadComponent: () => import('./tow/request/grua-fotos.page') },
  { path: 'seguir-grua', loadComponent: () => import('./tow/follow/seguir-grua.page') },
  { path: 'mapa-grua', loadComponent: () => import('./tow/follow/mapa-grua.page') },
  { path: 'llegada-grua', loadComponent: () => import('./tow/follow/llegada-grua.page') },
  { path: 'sinmapa-grua', loadComponent: () => import('./tow/follow/sinmapa-grua.page') },
  { path: 'clave-grua', loadComponent: () => import('./tow/follow/clave-grua.page') },
  {
    path: 'buscando-proveedor',
    loadComponent: () => import('./tow/follow/buscando-proveedor.page'),
  },
  { path: 'grua-llego', loadComponent: () => import('./tow/follow/grua-llego.page') },
  { path: 'grua-en-camino', loadComponent: () => import('./tow/follow/grua-en-camino.page') },

  // Roadside assistance
  {
    path: 'reporte-asistencia',
    loadComponent: () => import('./roadside/request/reporte-asistencia.page'),
  },
  {
    path: 'asistencia-ubicacion',
    loadComponent: () => import('./roadside/request/asistencia-ubicacion.page'),
  },
  { path: 'asistencia-fotos', loadComponent: requestPhotos },
  {
    path: 'seguir-asistencia',
    loadComponent: () => import('./roadside/follow/seguir-asistencia.page'),
  },
  {
    path: 'asistencia-confirmar',
    loadComponent: () => import('./roadside/request/asistencia-confirmar.page'),
  },

  // Express adjustment
  { path: 'ajuste-expres', loadComponent: () => import('./express/ajuste-expres.page') },
  {
    path: 'ajuste-expres-fotos',
    loadComponent: () => import('./express/ajuste-expres-fotos.page'),
  },
  {
    path: 'seguir-ajuste-expres',
    loadComponent: () => import('./express/seguir-ajuste-expres.page'),
  },

  // Glass
  {
    path: 'cristales-info-personal',
    loadComponent: () => import('./glass/cristales-info-personal.page'),
  },
  { path: 'cristales-fotos', loadComponent: () => import('./glass/cristales-fotos.page') },
  { path: 'seguir-cristales', loadComponent: () => import('./glass/seguir-cristales.page') },
  {
    path: 'reparacion-cristales',
    loadComponent: () => import('./glass/reparacion-cristales.page'),
  },
  { path: 'rotura-cristales', loadComponent: () => import('./glass/rotura-cristales.page') },
  { path: 'cristales-confirmar', loadComponent: () => import('./glass/cristales-confirmar.page') },
  { path: 'cristales-ubicacion', loadComponent: () => import('./glass/cristales-ubicacion.page') },
  { path: 'cristaleras', loadComponent: () => import('./glass/cristaleras.page') },

  // Theft
  { path: 'robo', loadComponent: () => import('./theft/robo.page') },
  { path: 'total-thief', loadComponent: () => import('./theft/total-thief.page') },
  { path: 'reporte-robo', loadComponent: () => import('./theft/reporte-robo.page') },
  { path: 'robo-localizado', loadComponent: () => import('./theft/robo-localizado.page') },
  { path: 'no-info-report', loadComponent: () => import('./theft/no-info-report.page') },
  { path: 'finding-vehicle', loadComponent: () => import('./theft/finding-vehicle.page') },

  // Repair and deductible
  {
    path: 'reparacion-ingreso',
    loadComponent: () => import('./repair/dashboard/reparacion-ingreso.page'),
  },
  { path: 'admision', loadComponent: () => import('./repair/admission/admision.page') },
  { path: 'valuacion', loadComponent: () => import('./repair/valuation/valuacion.page') },
  { path: 'perdida-total', loadComponent: () => import('./repair/valuation/perdida-total.page') },
  { path: 'pago-danos', loadComponent: () => import('./repair/valuation/pago-danos.page') },
  {
    path: 'perdida-total-end',
    loadComponent: () => import('./repair/valuation/perdida-total-end.page'),
  },
  { path: 'deductible-pay', loadComponent: () => import('./repair/payment/deductible-pay.page') },
  {
    path: 'deliver-promise-repair',
    loadComponent: () => import('./repair/deliver-promise-repair.page'),
  },

  // Total loss: procedure and data
  {
    path: 'total-lost-advice',
    loadComponent: () => import('./total-loss/dashboard/total-lost-advice.page'),
  },
  { path: 'init-procedure', loadComponent: () => import('./total-loss/owner/init-procedure.page') },
  {
    path: 'no-baja-tramite',
    loadComponent: () => import('./total-loss/plates/no-baja-tramite.page'),
  },
  {
    path: 'si-baja-tramite',
    loadComponent: () => import('./total-loss/plates/si-baja-tramite.page'),
  },
  { path: 'bank-data', loadComponent: () => import('./total-loss/bank/bank-data.page') },
  {
    path: 'financial-form-init',
    loadComponent: () => import('./total-loss/plates/financial-form-init.page'),
  },
  { path: 'tap-landing', loadComponent: () => import('./total-loss/tap-landing.page') },

  // Total loss: documents and payment
  {
    path: 'check-digital',
    loadComponent: () => import('./total-loss/documents/check-digital.page'),
  },
  {
    path: 'history-coments',
    loadComponent: () => import('./total-loss/documents/history-coments.page'),
  },
  { path: 'pay-confirm', loadComponent: () => import('./total-loss/payment/pay-confirm.page') },
  {
    path: 'doctos-delivery',
    loadComponent: () => import('./total-loss/documents/doctos-delivery.page'),
  },
  {
    path: 'comments-pending',
    loadComponent: () => import('./total-loss/documents/comments-pending.page'),
  },
  { path: 'paid-out-info', loadComponent: () => import('./total-loss/payment/paid-out-info.page') },
  {
    path: 'check-paid-out',
    loadComponent: () => import('./total-loss/payment/check-paid-out.page'),
  },
  {
    path: 'pdf-list-down',
    loadComponent: () => import('./total-loss/documents/pdf-list-down.page'),
  },
  {
    path: 'aprobed-documents',
    loadComponent: () => import('./total-loss/documents/aprobed-documents.page'),
  },

  // Satellite tracking
  { path: 'cendrix', loadComponent: () => import('./tracking/cendrix.page') },
  { path: 'cendrix-code', loadComponent: () => import('./tracking/access/cendrix-code.page') },
  {
    path: 'cendrix-question',
    loadComponent: () => import('./tracking/access/cendrix-question.page'),
  },
  {
    path: 'cendrix-locations',
    loadComponent: () => import('./tracking/positions/cendrix-locations.page'),
  },
  {
    path: 'cendrix-detail',
    loadComponent: () => import('./tracking/positions/cendrix-detail.page'),
  },
  {
    path: 'cendrix-restart',
    loadComponent: () => import('./tracking/access/cendrix-restart.page'),
  },

  // Legal assistance
  { path: 'juridico', loadComponent: () => import('./legal/situation/juridico.page') },
  {
    path: 'juridico-equipo-legal',
    loadComponent: () => import('./legal/team/juridico-equipo-legal.page'),
  },

  // Offices and contact
  { path: 'buscar-oficina', loadComponent: () => import('./offices/buscar-oficina.page') },
  {
    path: 'buscar-oficina-detalle',
    loadComponent: () => import('./offices/buscar-oficina-detalle.page'),
  },
  { path: 'contactanos', loadComponent: () => import('./offices/contactanos.page') },

  // Benefits
  { path: 'beneficios', loadComponent: () => import('./benefits/beneficios.page') },
  { path: 'kyb-registro', loadComponent: () => import('./benefits/kyb-registro.page') },
  { path: 'kyb-otp', loadComponent: () => import('./benefits/kyb-otp.page') },
  { path: 'beneficio-pmw', loadComponent: () => import('./benefits/partners/beneficio-pmw.page') },

  // Procedures guide
  { path: 'tramite-opciones', loadComponent: () => import('./procedures/tramite-opciones.page') },
  {
    path: 'tramite-descripcion',
    loadComponent: () => import('./procedures/tramite-descripcion.page'),
  },

  // Only by links: no screen opens these
  {
    path: 'editar-poliza-conductor',
    loadComponent: () => import('./policies/edit/editar-poliza-conductor.page'),
  },
  {
    path: 'corriente-fotos',
    loadComponent: requestPhotos,
    data: { tipoAsistencia: 'corriente', header: 'Paso de corriente' },
  },
  {
    path: 'gasolina-fotos',
    loadComponent: requestPhotos,
    data: { tipoAsistencia: 'gasolina', header: 'Solicitud de gasolina' },
  },
  {
    path: 'cerrajero-fotos',
    loadComponent: requestPhotos,
    data: { tipoAsistencia: 'cerrajero', header: 'Solicitud de cerrajero' },
  },
  {
    path: 'llantas-fotos',
    loadComponent: requestPhotos,
    data: { tipoAsistencia: 'llanta', header: 'Solicitud de llanta' },
  },
  { path: 'mapa-llanta', loadComponent: () => import('./roadside/follow/mapa-llanta.page') },
  { path: 'llegada-llanta', loadComponent: () => import('./roadside/follow/llegada-llanta.page') },
  { path: 'model-cristales', loadComponent: () => import('./glass/model-cristales.page') },
  { path: 'modal-tipo-robo', loadComponent: () => import('./theft/modal-tipo-robo.page') },
  { path: 'robo-no-localizado', loadComponent: () => import('./theft/robo-no-localizado.page') },
  { path: 'located-car', loadComponent: () => import('./theft/located-car.page') },
  { path: 'view-order', loadComponent: () => import('./repair/admission/view-order.page') },
  { path: 'reparacion-pago', loadComponent: () => import('./repair/parts/reparacion-pago.page') },
  { path: 'entrega', loadComponent: () => import('./repair/parts/entrega.page') },
  { path: 'pago-refacciones', loadComponent: () => import('./repair/parts/pago-refacciones.page') },
  {
    path: 'atraso-refacciones',
    loadComponent: () => import('./repair/parts/atraso-refacciones.page'),
  },
  { path: 'sin-refacciones', loadComponent: () => import('./repair/parts/sin-refacciones.page') },
  {
    path: 'total-lost-screens-digital-review',
    loadComponent: () => import('./total-loss/documents/total-lost-screens-digital-review.page'),
  },
  {
    path: 'total-lost-screens-payment',
    loadComponent: () => import('./total-loss/payment/total-lost-screens-payment.page'),
  },
  {
    path: 'mapa-juridico-abogado',
    loadComponent: () => import('./legal/mapa-juridico-abogado.page'),
  },
  {
    path: 'beneficio-vitarel',
    loadComponent: () => import('./benefits/partners/beneficio-vitarel.page'),
  },
  {
    path: 'beneficio-morsk',
    loadComponent: () => import('./benefits/partners/beneficio-morsk.page'),
  },
  {
    path: 'beneficio-sorvelin',
    loadComponent: () => import('./benefits/partners/beneficio-sorvelin.page'),
  },
] as const satisfies Routes;
