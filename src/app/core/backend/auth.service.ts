import { inject, Injectable } from '@angular/core';
import { anything, fields, maybe, numeric, tryRead } from '../common/shapes';
import { agents, vosmera } from './addresses';
import { BackEnd, BARE, ServiceReply } from './back-end';

export interface PhoneRegistration {
  /** Ten digits. */
  telefono: string;
  uuid: string;
  /** What the message must end with so that the phone can read the code from it, or empty. */
  hash: string;
  /** By WhatsApp, else by SMS. */
  whats: boolean;
}

/** Stands for the push token, in the store and at the insurer, when the user wants no messages. */
export const NO_PUSH_TOKEN = 'sinpermisodemensajes';

/** Requests about who uses this phone: sign-in, push token, installed version. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly backEnd = inject(BackEnd);

  registerPhone = (phone: PhoneRegistration) =>
    this.backEnd.post(agents`registro/telefono`, phone, anything);

  /** A new code, by SMS. The server takes the hash as it is, with its slashes. */
  requestToken = (phone: string, uuid: string, hash: string) =>
    this.backEnd.get(
      agents(`solicita-token/uuid/${uuid}/telefono/${phone}/hash/${hash}`),
      anything,
      BARE,
    );

  requestTokenWithoutHash = (phone: string, uuid: string) =>
    this.backEnd.get(agents`solicita-token/uuid/${uuid}/telefono/${phone}`, anything, BARE);

  /** The server wants the blank before the code. */
  confirmToken = (token: string, uuid: string) =>
    this.backEnd.get(agents`confirmar-token/token/%20${token}/uuid/${uuid}`, anything);

  /** The phone has another push token than before. */
  updateTokenFb = (change: { token: string; uuid: string }) =>
    this.backEnd.post(agents`actualiza/token/`, change, anything, BARE);

  private binding: Promise<unknown> = Promise.resolve();

  /**
   * Messages for this person go to this phone; with null, nobody's do. Each request waits for the one before, whoever is
   * signed in by then: a slow one for a sign-out must not undo the next sign-in.
   */
  updateTokenPhone = (token: string, phone: string | null): Promise<unknown> => {
    const body = { telefono: phone, token };
    const options = { ...BARE, forAnybody: true, limit: 10_000 } as const;
    const bind = () => this.backEnd.put(agents`actualiza/token/telefono/`, body, anything, options);
    return (this.binding = this.binding.then(bind, bind));
  };

  /** The lowest version that may run: Infinity when every version must be updated, 0 when the reply orders nothing. */
  updateApp = async (type: 'ANDROID'): Promise<number> => {
    const address = agents`version-info/tipo/${type}`;
    const { codigo, respuesta } = await this.backEnd.get(address, ServiceReply, BARE);
    if (codigo === 0) return Infinity; // the number only, not the text
    const info = tryRead(fields({ version: maybe(numeric) }), respuesta);
    // A failure is no order: the update screen empties the phone's store.
    return info?.version ?? (info && String(codigo) !== '2' ? Infinity : 0);
  };

  loginVosmera = (phone: string | null, uuid: string) =>
    this.backEnd.post(vosmera`login`, { telefono: phone, uuid }, anything, {
      withCredentials: true,
    });

  loginBrevanta = (phone: string | null, uuid: string) =>
    this.backEnd.post(agents`login`, { telefono: phone, uuid }, anything, {
      withCredentials: true,
    });
}
