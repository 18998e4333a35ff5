import { inject, Injectable } from '@angular/core';
import { fromBase64 } from '../platform/base64';
import { Documents } from '../platform/documents';
import { AlertsService } from './alerts.service';

/** A PDF of `assets/documents`, or a data file of `assets/json` that holds one as Base64. */
export type ShippedDocument = `${string}.pdf` | `base64${string}.json`;

/**
 * The PDFs that come with the app; `npm run documents` makes them.
 * `readonly download = task(() => this.documents.open('RequisitosTramite.pdf'));`
 */
@Injectable({ providedIn: 'root' })
export class ShippedDocuments {
  private readonly alerts = inject(AlertsService);
  private readonly documents = inject(Documents);

  /** For the requirement sheets, which open after a fixed wait, also when the user has left meanwhile. */
  async openAfterWait(name: ShippedDocument): Promise<void> {
    await new Promise((resume) => setTimeout(resume, 3_000));
    await this.open(name);
  }

  /** Opens it in the phone's viewer, or tells the user that it cannot be opened. Never fails; false when it could not even be read. */
  async open(name: ShippedDocument): Promise<boolean> {
    let isRead = false;
    try {
      const file = await read(name);
      // A web server answers an unknown address with the app's start page.
      if ((await file.slice(0, 4).text()) !== '%PDF') throw new Error(`${name} is no PDF`);
      isRead = true;
      await this.documents.openWith(file.name, file);
    } catch (error) {
      console.warn(error);
      await this.alerts.tell('FILES.CANNOT_OPEN', 'FILES.CANNOT_OPEN_HELP');
    }
    return isRead;
  }
}

async function read(name: ShippedDocument): Promise<File> {
  const type = 'application/pdf';
  if (name.endsWith('.pdf')) {
    const response = await fetch(`assets/documents/${name}`);
    return new File([await response.arrayBuffer()], name, { type });
  }
  const response = await fetch(`assets/json/${name}`);
  const { documento } = (await response.json()) as {
    documento: { file: string; fileName: string };
  };
  return new File([fromBase64(documento.file)], documento.fileName, { type });
}
