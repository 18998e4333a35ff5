import { Injectable } from '@angular/core';
import { followLink } from './link';
import { onPhone } from './on-phone';

export interface Email {
  to: string;
  subject: string;
  body: string;
  /** The content as Base64 text, without "data:...". */
  attachment: { name: string; content: string };
}

@Injectable({ providedIn: 'root', useFactory: () => new (onPhone ? PhoneMail : BrowserMail)() })
export abstract class Mail {
  /** Whether a mail account is set up. */
  abstract available(): Promise<boolean>;
  /** Opens the e-mail in the phone's mail app, for the user to send; fails when that can't be opened. */
  abstract compose(email: Email): Promise<void>;
}

class PhoneMail implements Mail {
  async available() {
    const { EmailComposer } = await import('capacitor-email-composer');
    return (await EmailComposer.hasAccount()).hasAccount;
  }

  async compose({ to, subject, body, attachment: { name, content } }: Email) {
    const { EmailComposer } = await import('capacitor-email-composer');
    const attachments = [{ type: 'base64' as const, name, path: content }];
    await EmailComposer.open({ to: [to], subject, body, attachments });
  }
}

/** Shows in a tab what would be sent, and saves the attachment. */
class BrowserMail implements Mail {
  available = async () => true;

  async compose({ to, subject, body, attachment: { name, content } }: Email) {
    const text = `Para: ${to}\nAsunto: ${subject}\nAdjunto: ${name}\n\n${body}`;
    followLink(URL.createObjectURL(new Blob([text], { type: 'text/plain;charset=utf-8' })));
    followLink(`data:application/octet-stream;base64,${content}`, name);
  }
}
