import { HttpContextToken, HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, throwError, timeout } from 'rxjs';
import { Entrance } from '../common/entrance';
import { Navigation } from '../common/navigation';
import { settings } from '../settings';

/** How long a request may take, in milliseconds. */
export const TIME_LIMIT = new HttpContextToken(() => 60_000);

const basic = (user: string, password: string) => ({
  Authorization: `Basic ${btoa(`${user}:${password}`)}`,
});

/** What each back end wants, found by a word in the address; the first match wins. */
const backEnds: [word: string, headers: Record<string, string>][] = [
  [
    'kyb-api',
    {
      ...basic(settings.kybUser, settings.kybPassword),
      Accept: 'application/json, text/plain, */*',
    },
  ],
  ['vosmera-api', basic(settings.userVosmera, settings.passVosmera)],
  ['agentes', basic(settings.username, settings.password)],
  ['ptcrm', { user: settings.userPTCRM, key: settings.keyPTCRM }],
];

/** Signs each request for its back end and ends it in time; a refused signature opens the login. */
export const tokenInterceptor: HttpInterceptorFn = (request, next) => {
  const nav = inject(Navigation);
  const entrance = inject(Entrance);
  const [, setHeaders] = backEnds.find(([word]) => request.urlWithParams.includes(word)) ?? [];
  let headers = request.headers;
  if (['POST', 'PUT', 'PATCH'].includes(request.method)) {
    // The browser itself writes the type of a form, with its boundary.
    if (request.body instanceof FormData) headers = headers.delete('Content-Type');
    else if (!headers.has('Content-Type'))
      headers = headers.set('Content-Type', 'application/json');
  }
  return next(request.clone({ headers }).clone({ setHeaders })).pipe(
    timeout(request.context.get(TIME_LIMIT)),
    catchError((error) => {
      // What was asked at the start must not take an outdated app away from its update screen.
      const outdated = entrance.state.value === 'update';
      if (error instanceof HttpErrorResponse && error.status === 401 && !outdated) {
        // No page stays below the login: another person may sign in.
        void nav.replaceAll('/login');
      }
      return throwError(() => error);
    }),
  );
};
