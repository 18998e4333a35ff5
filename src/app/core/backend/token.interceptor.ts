import { HttpContextToken, HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, throwError, timeout } from 'rxjs';
import { Entrance } from '../common/entrance';
import { Navigation } from '../common/navigation';
import { settings } from '../settings';
import { agents, crm, kyb, vosmera } from './addresses';

/** How long a request may take, in milliseconds. */
export const TIME_LIMIT = new HttpContextToken(() => 60_000);

const basic = (user: string, password: string) => ({
  Authorization: `Basic ${btoa(`${user}:${password}`)}`,
});

/** What each back end wants with every request below its configured address. */
const CREDENTIALS: [base: string, headers: Record<string, string>][] = [
  [
    kyb``,
    {
      ...basic(settings.kybUser, settings.kybPassword),
      Accept: 'application/json, text/plain, */*',
    },
  ],
  [vosmera``, basic(settings.userVosmera, settings.passVosmera)],
  [agents``, basic(settings.username, settings.password)],
  [crm``, { user: settings.userPTCRM, key: settings.keyPTCRM }],
];

/** The address as the browser will send it: complete, and with "/../" resolved. */
const resolved = (address: string) => new URL(address, document.baseURI).href;

/** Signs each request for its back end and ends it in time; a refused signature opens the login. */
export const tokenInterceptor: HttpInterceptorFn = (request, next) => {
  const nav = inject(Navigation);
  const entrance = inject(Entrance);
  const address = resolved(request.url);
  const [, setHeaders] = CREDENTIALS.find(([base]) => address.startsWith(resolved(base))) ?? [];
  let headers = request.headers;
  if (['POST', 'PUT', 'PATCH'].includes(request.method)) {
    // The browser itself writes the type of a form, with its boundary.
    if (request.body instanceof FormData) headers = headers.delete('Content-Type');
    else if (!headers.has('Content-Type'))
      headers = headers.set('Content-Type', 'application/json');
  }
  return next(request.clone({ headers }).clone({ setHeaders })).pipe(
    timeout(request.context.get(TIME_LIMIT)),
    catchError((error: unknown) => {
      // What was asked at the start must not take an outdated app away from its update screen.
      const outdated = entrance.state.value === 'update';
      if (error instanceof HttpErrorResponse && error.status === 401 && !outdated) {
        // No page stays below the login: another person may sign in.
        nav.replaceAll('/login');
      }
      return throwError(() => error);
    }),
  );
};
