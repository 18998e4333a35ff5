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

/** Opens the system's file chooser, which every web view has. */
export function chooseFile(accept: string): Promise<File | undefined> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, hidden: true });
  document.body.append(input); // iPhones forget one that stands nowhere
  return new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  }).finally(() => input.remove());
}
