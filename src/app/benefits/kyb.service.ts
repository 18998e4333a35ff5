import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { kyb } from '../core/backend/addresses';
import { BackEnd, BARE, ServiceReply } from '../core/backend/back-end';
import { Refusal } from '../core/backend/refusal';
import { fields, maybe, Read, text, tryRead } from '../core/common/shapes';

export interface KybRegistrationRequest {
  correo: string;
  nombre: string;
  apellido: string;
  /** DD/MM/YYYY */
  fechaNacimiento: string;
  poliza: string;
  inciso: string;
  vinUlt5: string;
  telefono: string;
  terminosPrivacidad: boolean;
}

/** The address that opens the platform signed in; without one, the tokens to send with a one-time code. */
const KybSignInResult = fields({
  urlRedireccion: text,
  stateToken: maybe(text),
  factorId: maybe(text),
});
export type KybSignInResult = Read<typeof KybSignInResult>;
export type Challenge = Omit<KybSignInResult, 'urlRedireccion'>;

type Reply = Read<typeof ServiceReply>;

/** The benefits platform. A `Refusal` carries its words for the user. */
@Injectable({ providedIn: 'root' })
export class KybService {
  private readonly backEnd = inject(BackEnd);

  async registrarAsegurado(data: KybRegistrationRequest): Promise<void> {
    const { codigo, mensaje, respuesta } = await this.post('asegurados', data);
    if (codigo !== '1') throw new Refusal(codigo, tryRead(text, respuesta) || mensaje);
  }

  async loginAsegurado(correo: string): Promise<KybSignInResult> {
    const reply = await this.post('asegurados/auth', { correo });
    const result = tryRead(KybSignInResult, reply.respuesta);
    if (reply.codigo !== '1' || !result) throw refusal(reply);
    return result;
  }

  /** Gives the platform's address. */
  async enviarOtp({ stateToken, factorId }: Challenge, codigoOtp: string): Promise<string> {
    const tokens = { stateToken: stateToken ?? undefined, factorId: factorId ?? undefined };
    const reply = await this.post('asegurados/enviar-otp', { ...tokens, codigoOtp });
    return addressIn(reply);
  }

  /** Gives the address of the discounts' site. It may come as a text instead of an object. */
  async getPmwUrl(correo: string): Promise<string> {
    const reply = await this.backEnd.get(kyb`asegurados/pmw/${correo}`, ServiceReply, BARE);
    return (reply.codigo === '1' && tryRead(text, reply.respuesta)) || addressIn(reply);
  }

  private post(operation: string, body: object): Promise<Reply> {
    return this.backEnd.post(kyb(operation), body, ServiceReply, BARE);
  }
}

/** With the code "3" the reason stands in `respuesta`. */
const refusal = ({ codigo, mensaje, respuesta }: Reply) =>
  new Refusal(codigo, (codigo === '3' && tryRead(text, respuesta)) || mensaje);

function addressIn(reply: Reply): string {
  const address = tryRead(KybSignInResult, reply.respuesta)?.urlRedireccion;
  if (reply.codigo !== '1' || !address) throw refusal(reply);
  return address;
}

/** Makes a refusal of a failed request, in the words of its body or else in these: `send().catch(explained('KEY'))`. */
export const explained =
  (fallback: string) =>
  (error: unknown): never => {
    if (error instanceof Refusal) throw error;
    const body = error instanceof HttpErrorResponse ? tryRead(ServiceReply, error.error) : null;
    const inner = tryRead(ServiceReply, body?.respuesta);
    const message = inner ? inner.mensaje : tryRead(text, body?.respuesta) || body?.mensaje;
    throw new Refusal('', message || fallback);
  };
