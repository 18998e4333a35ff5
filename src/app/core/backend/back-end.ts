import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { settings } from '../settings';
import { Session } from '../stores/session';
import { TIME_LIMIT } from './token.interceptor';

/** How the agents API, the claims back end and the benefits platform answer. "1" is success. */
export interface ServiceReply<T = unknown> {
  codigo: string | number;
  mensaje: string;
  respuesta: T;
}

/** For the operations that say their success as "1" or as 1. */
export const codeAsText = <T>(reply: ServiceReply<T>) => ({
  ...reply,
  codigo: String(reply.codigo),
});

/** Builds an address: agents`polizas/telefono/${phone}`. Whatever a value holds, it stays one piece of the path. */
const address =
  (root: string) =>
  (operation: string | TemplateStringsArray, ...values: (string | number)[]) => {
    const raw = typeof operation === 'string' ? [operation] : operation;
    return `${root}/${String.raw({ raw }, ...values.map(encodeURIComponent))}`;
  };

export const agents = address(`${settings.API_URL}/agentes/${settings.URI_SERVICES}/rest`);
export const vosmera = address(settings.API_VOSMERA);
export const crm = address(`${settings.API_PTC}/crmapi`);

/** For photos and documents, which take their time on a weak network. */
export const TRANSFER = { limit: 300_000 };

interface Options {
  /** Milliseconds until the request counts as failed. */
  limit?: number;
  /** "blob" for a document sent as raw bytes. */
  responseType?: 'blob';
  withCredentials?: boolean;
}

/** One request, one promise. It never stays open: each request has a time limit. */
@Injectable({ providedIn: 'root' })
export class BackEnd {
  private readonly http = inject(HttpClient);
  private readonly session = inject(Session);

  get<T = ServiceReply>(address: string, options?: Options): Promise<T> {
    return this.send('GET', address, undefined, options);
  }

  post<T = ServiceReply>(address: string, body: unknown, options?: Options): Promise<T> {
    return this.send('POST', address, body, options);
  }

  put<T = ServiceReply>(address: string, body: unknown, options?: Options): Promise<T> {
    return this.send('PUT', address, body, options);
  }

  private send<T>(method: string, address: string, body: unknown, options: Options = {}) {
    const { limit, responseType, withCredentials } = options;
    const context = new HttpContext();
    if (limit) context.set(TIME_LIMIT, limit);
    const request = { body, context, withCredentials, responseType: responseType as 'json' };
    return this.session.forThisPerson(this.http.request<T>(method, address, request));
  }
}
