import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { anything, convert, fields, list, read, Read, Shape, text } from '../common/shapes';
import { Refusal } from './refusal';
import { Session } from '../stores/session';
import { TIME_LIMIT } from './token.interceptor';

type Code = string | number;

interface Options {
  /**
   * The values of `codigo` that mean success; only the text "1" unless told otherwise.
   * With "any", the only refusal is another code without a `respuesta`.
   */
  success?: Code[] | 'any';
  /** The reply is no `ServiceReply`: the shape reads all of it, and nothing is a refusal. */
  bare?: true;
  /** Milliseconds until the request counts as failed. */
  limit?: number;
  withCredentials?: boolean;
  /** A change of person neither cancels the request nor withholds its answer. */
  forAnybody?: true;
}

/** For the operations that say their success as "1" or as 1. */
export const NUMBER_TOO: Options = { success: ['1', 1] };

/** For the operations whose `respuesta` counts whatever the code says. */
export const ANY_CODE: Options = { success: 'any' };

/** For the back ends with replies of their own, and for a reply that nobody reads. */
export const BARE: Options = { bare: true };

/** For photos and documents, which take their time on a weak network. */
export const TRANSFER = { limit: 300_000 } satisfies Options;

/** How the agents API, the claims back end and the benefits platform answer. */
export const ServiceReply = fields({
  codigo: convert(anything, (code): Code => (typeof code === 'number' ? code : read(text, code))),
  mensaje: text,
  respuesta: anything,
});

/** The reply's `respuesta`; throws a `Refusal` when it has another code. `BackEnd` does this for all but bare replies. */
export function payload<T>(
  { codigo, mensaje, respuesta }: Read<typeof ServiceReply>,
  shape: Shape<T>,
  { success = ['1'] }: Options = {},
): T {
  const accepted =
    success === 'any' ? respuesta || String(codigo) === '1' : success.includes(codigo);
  if (accepted) return read(shape, respuesta);
  throw codigo === '' ? new Error('The reply has no code') : new Refusal(codigo, mensaje);
}

/**
 * One request, one promise. It gives the reply's `respuesta`, read by the operation's shape:
 *
 *     getWorkshop = (report: string) => this.backEnd.get(vosmera`get-taller/reporte/${report}`, Workshop);
 *
 * It fails with a `Refusal` when the back end says no, and with another error when the reply cannot be read or does
 * not come in time.
 */
@Injectable({ providedIn: 'root' })
export class BackEnd {
  private readonly http = inject(HttpClient);
  private readonly session = inject(Session);

  get<T>(address: string, shape: Shape<T>, options?: Options): Promise<T> {
    return this.ask('GET', address, undefined, shape, options);
  }

  post<T>(address: string, body: unknown, shape: Shape<T>, options?: Options): Promise<T> {
    return this.ask('POST', address, body, shape, options);
  }

  put<T>(address: string, body: unknown, shape: Shape<T>, options?: Options): Promise<T> {
    return this.ask('PUT', address, body, shape, options);
  }

  /** A document that is sent as raw bytes. A refusal comes as JSON in its place. */
  async download(address: string): Promise<Blob> {
    const file = (await this.send('GET', address, undefined, TRANSFER, 'blob')) as Blob;
    if ((await file.slice(0, 1).text()) !== '{') return file;
    const { codigo, mensaje } = read(ServiceReply, JSON.parse(await file.text()));
    throw new Refusal(codigo, mensaje);
  }

  /** The rows of a list that is shipped with the app, in `assets/json/`. */
  dataFile<T>(name: string, row: Shape<T>): Promise<T[]> {
    return this.get(`assets/json/${name}.json`, list(row), BARE);
  }

  private async ask<T>(
    method: string,
    address: string,
    body: unknown,
    shape: Shape<T>,
    options: Options = {},
  ) {
    const reply = await this.send(method, address, body, options, 'json');
    return options.bare ? read(shape, reply) : payload(read(ServiceReply, reply), shape, options);
  }

  private send(
    method: string,
    address: string,
    body: unknown,
    { limit, withCredentials, forAnybody }: Options,
    responseType: 'json' | 'blob',
  ): Promise<unknown> {
    const context = new HttpContext();
    if (limit) context.set(TIME_LIMIT, limit);
    const options = { body, context, withCredentials, responseType };
    const request = this.http.request(method, address, options);
    return forAnybody ? firstValueFrom(request) : this.session.forThisPerson(request);
  }
}
