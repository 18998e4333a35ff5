import { provideHttpClient } from '@angular/common/http';
import { ApplicationConfig, inject, provideAppInitializer } from '@angular/core';
import { provideSignalFormsConfig } from '@angular/forms/signals';
import { NG_STATUS_CLASSES } from '@angular/forms/signals/compat';
import { provideRouter, RouteReuseStrategy, withComponentInputBinding } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';
import { routes } from './app.routes';

export const appConfig: ApplicationConfig = {
  providers: [
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // One look on both systems: the theme styles Ionic's "md" mode.
    provideIonicAngular({
      mode: 'md',
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      rippleEffect: false,
      spinner: 'crescent',
      useSetInputAPI: true, // modals get their inputs as signals
      focusManagerPriority: ['heading', 'content'], // a screen reader starts each page at its title
    }),
    provideRouter(routes, withComponentInputBinding()),
    provideHttpClient(),
    provideTranslateService({
      loader: provideTranslateHttpLoader({ prefix: 'assets/i18n/', suffix: '.json' }),
    }),
    // The words are there before the first page is drawn.
    provideAppInitializer(() =>
      inject(TranslateService).use(new URLSearchParams(location.search).get('lang') ?? 'es'),
    ),
    // Ionic's fields show their error text by these classes: what is wrong as it is typed, what is missing once
    // the field was left, and nothing where the error has no text.
    provideSignalFormsConfig({
      classes: {
        ...NG_STATUS_CLASSES,
        'ng-touched': ({ state }) => state().touched() || state().dirty(),
        'ng-invalid': ({ state }) =>
          state()
            .errors()
            .some((error) => error.message),
      },
    }),
  ],
};
