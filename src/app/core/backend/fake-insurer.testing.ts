import { HttpBackend, HttpRequest, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { defer } from 'rxjs';
import { Session } from '../stores/session';

export const PHONE = '5510000001';
export const accepted = (respuesta: unknown) => ({ codigo: '1', respuesta });

/** For unit tests: a provider that answers every request with what `reply` gives. The real clients read it. */
export const replying = (reply: (request: HttpRequest<unknown>) => unknown) => ({
  provide: HttpBackend,
  useValue: {
    handle: (request: HttpRequest<unknown>) =>
      defer(async () => new HttpResponse({ body: await reply(request) })),
  },
});

/**
 * For unit tests: signs in, and answers each request by the entry of `replies` that its address contains. An entry is
 * a body, an Error or a promise of either; other requests fail.
 */
export async function fakeInsurer(providers: unknown[] = []) {
  const replies: Record<string, unknown> = { 'assets/json': [] };
  const requests: HttpRequest<unknown>[] = [];
  const reply = async (request: HttpRequest<unknown>) => {
    requests.push(request);
    const path = Object.keys(replies).find((part) => request.url.includes(part));
    const body = await (path ? replies[path] : new Error(`No reply for ${request.url}`));
    if (body instanceof Error) throw body;
    return body;
  };
  TestBed.configureTestingModule({
    providers: [replying(reply), { provide: ModalController, useValue: {} }, ...providers],
  });
  await TestBed.inject(Session).signIn(PHONE, 'device');
  return { replies, sent: (part: string) => requests.filter(({ url }) => url.includes(part)) };
}
