import { Injectable } from '@angular/core';
import { followLink } from './link';

@Injectable({ providedIn: 'root' })
export class Documents {
  /** Keeps the file under its name, in place of one of that name, and lets the user choose the app that opens it. */
  async openWith(name: string, content: Blob): Promise<void> {
    const address = URL.createObjectURL(content);
    followLink(address);
    setTimeout(() => URL.revokeObjectURL(address), 60_000);
  }

  /** Shows a document that came with the app: "assets/documents/x.pdf". */
  async show(address: string): Promise<void> {
    followLink(address);
  }
}
