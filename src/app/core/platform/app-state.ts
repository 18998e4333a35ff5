import { Injectable } from '@angular/core';
import type { AppPlugin } from '@capacitor/app';
import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';
import { events } from './browser-phone';
import { onPhone } from './on-phone';

@Injectable({
  providedIn: 'root',
  useFactory: () => new (onPhone ? PhoneAppState : BrowserAppState)(),
})
export abstract class AppState {
  abstract readonly pause$: Observable<void>;
  abstract readonly resume$: Observable<void>;
  abstract readonly active$: Observable<boolean>;
  /** The whole address that opened the app, also the one that started it. */
  abstract readonly link$: Observable<string>;
}

class PhoneAppState implements AppState {
  readonly pause$ = from<void>((app, tell) => app.addListener('pause', () => tell()));
  readonly resume$ = from<void>((app, tell) => app.addListener('resume', () => tell()));
  readonly active$ = from<boolean>((app, tell) =>
    app.addListener('appStateChange', ({ isActive }) => tell(isActive)),
  );
  readonly link$ = from<string>((app, tell) =>
    app.addListener('appUrlOpen', ({ url }) => tell(url)),
  );
}

class BrowserAppState implements AppState {
  readonly pause$ = events.paused;
  readonly resume$ = events.resumed;
  readonly active$ = events.active;
  readonly link$ = events.link;
}

function from<T>(
  listen: (app: AppPlugin, tell: (value: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> {
  return new Observable((reader) => {
    const handle = import('@capacitor/app').then(({ App }) =>
      listen(App, (value) => reader.next(value)),
    );
    handle.catch(console.error);
    return () => handle.then((listener) => listener.remove(), console.error);
  });
}
