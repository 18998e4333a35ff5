import { Injectable } from '@angular/core';
import type { AppState as Activity, URLOpenListenerEvent } from '@capacitor/app';
import { map, Observable } from 'rxjs';
import { events } from './browser-phone';
import { onPhone } from './on-phone';
import { pluginEvents } from './plugin-events';

@Injectable({
  providedIn: 'root',
  useFactory: () => new (onPhone ? PhoneAppState : BrowserAppState)(),
})
export abstract class AppState {
  abstract readonly pause$: Observable<void>;
  abstract readonly resume$: Observable<void>;
  abstract readonly active$: Observable<boolean>;
  /** The whole address that the app was opened by, also when it was closed before. */
  abstract readonly link$: Observable<string>;
  /** Closes the app. */
  abstract exit(): Promise<void>;
}

const plugin = () => import('@capacitor/app');

class PhoneAppState implements AppState {
  readonly pause$ = pluginEvents<void>(async (emit) =>
    (await plugin()).App.addListener('pause', emit),
  );
  readonly resume$ = pluginEvents<void>(async (emit) =>
    (await plugin()).App.addListener('resume', emit),
  );
  readonly active$ = pluginEvents<Activity>(async (emit) =>
    (await plugin()).App.addListener('appStateChange', emit),
  ).pipe(map(({ isActive }) => isActive));
  readonly link$ = pluginEvents<URLOpenListenerEvent>(async (emit) =>
    (await plugin()).App.addListener('appUrlOpen', emit),
  ).pipe(map(({ url }) => url));

  async exit() {
    await (await plugin()).App.exitApp();
  }
}

class BrowserAppState implements AppState {
  readonly pause$ = events.paused;
  readonly resume$ = events.resumed;
  readonly active$ = events.active;
  readonly link$ = events.link;
  exit = async () => window.close();
}
