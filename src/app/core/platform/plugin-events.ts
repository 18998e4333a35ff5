import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';

/** The events of a plug-in, which is loaded when somebody listens. */
export function pluginEvents<T>(
  listen: (tell: (event: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> {
  return new Observable((reader) => {
    const listener = listen((event) => reader.next(event));
    listener.catch(console.error);
    return () => listener.then((handle) => handle.remove()).catch(console.error);
  });
}
