import {
  HttpRequest,
  HttpResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { defer } from 'rxjs';

/** For unit tests: answers every request with what `reply` gives, and the real clients read it. */
export const replying = (reply: (request: HttpRequest<unknown>) => unknown) =>
  provideHttpClient(
    withInterceptors([
      (request) => defer(async () => new HttpResponse({ body: await reply(request) })),
    ]),
  );
