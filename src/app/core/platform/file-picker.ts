import { Injectable } from '@angular/core';
import { toDataAddress } from './base64';

export interface PickedFile {
  name: string;
  /** The content as a data address: "data:", the type, ";base64," and the Base64 text. */
  data: string;
}

@Injectable({ providedIn: 'root' })
export class FilePicker {
  /** Undefined when the user chooses none. */
  async pick(accept = ''): Promise<PickedFile | undefined> {
    const file = await chooseFile(accept);
    return file && { name: file.name, data: await toDataAddress(file) };
  }
}

/** Opens the phone's file chooser; the web view has it on all systems. */
export function chooseFile(accept: string): Promise<File | undefined> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept });
  return new Promise((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
}
