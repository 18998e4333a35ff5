import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';

/** A plug-in's event as an observable. The listener is added on subscription. */
export function pluginEvents<T>(
  listen: (emit: (event: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> {
  return new Observable((subscriber) => {
    const listener = listen((event) => subscriber.next(event));
    listener.catch(console.error);
    return () => listener.then((handle) => handle.remove()).catch(console.error);
  });
}
