import { inject, Injectable } from '@angular/core';
import { agents, BackEnd, ServiceReply, vosmera } from './back-end';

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

  registerPhone = (phone: PhoneRegistration) => this.backEnd.post(agents`registro/telefono`, phone);

  /** A new code, by SMS. The server takes the hash as it is, with its slashes. */
  requestToken = (phone: string, uuid: string, hash: string) =>
    this.backEnd.get(agents(`solicita-token/uuid/${uuid}/telefono/${phone}/hash/${hash}`));

  requestTokenWithoutHash = (phone: string, uuid: string) =>
    this.backEnd.get(agents`solicita-token/uuid/${uuid}/telefono/${phone}`);

  /** The server wants the blank before the code. */
  confirmToken = (token: string, uuid: string) =>
    this.backEnd.get(agents`confirmar-token/token/%20${token}/uuid/${uuid}`);

  /** The phone has another push token than before. */
  updateTokenFb = (change: { token: string; uuid: string }) =>
    this.backEnd.post(agents`actualiza/token/`, change);

  /** Messages for this person go to this phone. */
  updateTokenPhone = (token: string, phone: string | null) =>
    this.backEnd.put(agents`actualiza/token/telefono/`, { telefono: phone, token });

  /** `codigo` is the number 0 when the app must be updated. */
  updateApp = (type: 'ANDROID') =>
    this.backEnd.get<ServiceReply<{ version?: number | string } | null>>(
      agents`version-info/tipo/${type}`,
    );

  loginVosmera = (phone: string | null, uuid: string) =>
    this.backEnd.post(vosmera`login`, { telefono: phone, uuid }, { withCredentials: true });

  loginBrevanta = (phone: string | null, uuid: string) =>
    this.backEnd.post(agents`login`, { telefono: phone, uuid }, { withCredentials: true });
}
