import { Injectable } from '@angular/core';
import { writeFile } from './documents';
import { followLink } from './link';
import { onPhone } from './on-phone';

export interface Email {
  to: string;
  subject: string;
  body: string;
  attachment: { name: string; content: Blob };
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
    // As a path: Android keeps a copy of what the mail app was opened with, and closes the app over a megabyte.
    const { pathname } = new URL(await writeFile(name, content, 'Cache'));
    const attachments = [{ type: 'absolute' as const, name, path: decodeURIComponent(pathname) }];
    await EmailComposer.open({ to: [to], subject, body, attachments });
  }
}

/** Shows in a tab what would be sent, and saves the attachment. */
class BrowserMail implements Mail {
  available = async () => true;

  async compose({ to, subject, body, attachment: { name, content } }: Email) {
    const text = `Para: ${to}\nAsunto: ${subject}\nAdjunto: ${name}\n\n${body}`;
    followLink(URL.createObjectURL(new Blob([text], { type: 'text/plain;charset=utf-8' })));
    followLink(URL.createObjectURL(content), name);
  }
}
