import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideBrowserGlobalErrorListeners,
  provideAppInitializer,
} from '@angular/core';
import { provideSignalFormsConfig, SignalFormsConfig } from '@angular/forms/signals';
import { NG_STATUS_CLASSES } from '@angular/forms/signals/compat';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withPreloading,
  withRouterConfig,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';
import { routes } from './app.routes';
import { tokenInterceptor } from './core/backend/token.interceptor';
import { AppErrorHandler } from './core/common/error-handler';
import { Language } from './core/common/language';
import { inTime, KeyValueStore } from './core/platform/key-value-store';
import { prefersLessMotion } from './core/platform/motion';
import { PreloadAfterStart } from './shell/start/preload-after-start';
import { VersionGate } from './shell/start/version-gate';

type Field = Parameters<NonNullable<SignalFormsConfig['classes']>[string]>[0];
const touched = ({ state }: Field) => state().touched() || state().dirty();
const invalid = ({ state }: Field) =>
  state()
    .errors()
    .some((error) => error.message);

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // One look on both systems: the theme styles Ionic's "md" mode.
    provideIonicAngular({
      mode: 'md',
      animated: !prefersLessMotion(), // menu and windows; pages never are
      rippleEffect: false,
      spinner: 'crescent',
      swipeBackEnabled: false,
      hardwareBackButton: true, // in a browser it is the document's event "backbutton"
      useSetInputAPI: true, // modals get their inputs as signals
      focusManagerPriority: ['heading', 'content'], // a screen reader starts each page at its title
    }),
    provideRouter(
      routes,
      withComponentInputBinding(),
      withPreloading(PreloadAfterStart),
      // The version gate opens the first screen.
      withDisabledInitialNavigation(),
      // An address that is not in the table opens nothing: the current page stays.
      withNavigationErrorHandler(({ error }) => console.warn(String(error))),
      withRouterConfig({ resolveNavigationPromiseOnError: true }),
    ),
    provideHttpClient(withInterceptors([tokenInterceptor])),
    provideTranslateService({
      fallbackLang: 'es',
      loader: provideTranslateHttpLoader({ prefix: 'assets/i18n/', suffix: '.json' }),
    }),
    provideAppInitializer(() => inject(VersionGate).prepare()),
    // The dictionary is loaded before the first page is drawn.
    provideAppInitializer(async () => {
      const language = inject(Language);
      const lang = await inTime(inject(KeyValueStore).get('lang')).catch(console.warn);
      await language.use(lang === 'en' ? 'en' : 'es');
    }),
    // Ionic's fields show their error text by these classes: what is wrong as it is typed, what is missing once
    // the field was left, and nothing where the error has no text.
    provideSignalFormsConfig({
      classes: {
        ...NG_STATUS_CLASSES,
        'ng-touched': touched,
        'ng-invalid': invalid,
        // Ionic copies them only when the field itself is used, not when the form is sent or another field changes.
        'ion-touched': touched,
        'ion-invalid': invalid,
      },
    }),
  ],
};
