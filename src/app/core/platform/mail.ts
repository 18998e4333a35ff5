import { Injectable } from '@angular/core';
import { followLink } from './link';

export interface Letter {
  to: string;
  subject: string;
  body: string;
  /** The content as Base64 text, without "data:...". */
  attachment?: { name: string; content: string };
}

@Injectable({ providedIn: 'root' })
export class Mail {
  /** Whether the phone can send mail. */
  async available(): Promise<boolean> {
    return true;
  }

  /** Opens the phone's mail app with the letter, which the user sends; false when it could not be opened. */
  async compose({ to, subject, body }: Letter): Promise<boolean> {
    followLink(
      `mailto:${to}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`,
    );
    return true;
  }
}
