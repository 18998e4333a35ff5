import { Injectable } from '@angular/core';
import type { Directory } from '@capacitor/filesystem';
import { toBase64 } from './base64';
import { followLink } from './link';
import { onPhone } from './on-phone';

/** Documents open in the phone's own viewer or the app that the user chooses; in a browser, in a tab. */
@Injectable({
  providedIn: 'root',
  useFactory: () => new (onPhone ? PhoneDocuments : BrowserDocuments)(),
})
export abstract class Documents {
  /** Keeps a document on the phone under its name, in place of one of that name, and opens it. Fails when it can't. */
  abstract openWith(name: string, content: Blob): Promise<void>;
}

/** Names come from servers: without folders and control characters they cannot lead elsewhere. */
export const safeFileName = (name: string) => name.replace(/\p{Cc}/gu, '').replace(/.*[\\/]/s, '');

/** Writes a file on the phone, in place of one of that name, and gives its `file:` address. */
export async function writeFile(
  name: string,
  content: Blob,
  directory: keyof typeof Directory,
): Promise<string> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const { uri } = await Filesystem.writeFile({
    path: safeFileName(name),
    data: await toBase64(content),
    directory: Directory[directory],
  });
  return uri;
}

class PhoneDocuments implements Documents {
  async openWith(name: string, content: Blob) {
    const { FileOpener } = await import('@capacitor-community/file-opener');
    const filePath = await writeFile(name, content, 'Data');
    await FileOpener.open({ filePath, contentType: content.type });
  }
}

class BrowserDocuments implements Documents {
  async openWith(name: string, content: Blob) {
    const address = URL.createObjectURL(content);
    // Browsers open no tab when the tap is long ago.
    if (!open(address)) followLink(address, safeFileName(name));
  }
}
