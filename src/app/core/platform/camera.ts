import { Injectable } from '@angular/core';
import { phone } from './browser-phone';
import { chooseFile } from './file-chooser';
import { onPhone } from './on-phone';

/** The user has not allowed the app to use the camera. */
export class CameraRefused extends Error {}

/** Screens use `FilePicker`, which also tells the user what went wrong. */
@Injectable({ providedIn: 'root', useFactory: () => new (onPhone ? PhoneCamera : BrowserCamera)() })
export abstract class Camera {
  /** One upright JPEG from the back camera; undefined when the user cancels. `quality` goes from 0 to 100. */
  abstract photo(quality: number): Promise<Blob | undefined>;
}

/** The plug-in's error codes. */
const REFUSED = 'OS-PLUG-CAMR-0003';
const CANCELLED = 'OS-PLUG-CAMR-0006';

class PhoneCamera implements Camera {
  async photo(quality: number) {
    const { Camera } = await import('@capacitor/camera');
    try {
      const { webPath } = await Camera.takePhoto({ quality, correctOrientation: true });
      const response = await fetch(webPath!);
      if (!response.ok) throw new Error(`The photo cannot be read: ${response.status}`);
      return await response.blob();
    } catch (error) {
      const { code } = error as { code?: string };
      if (code === CANCELLED) return undefined;
      throw code === REFUSED ? new CameraRefused() : error;
    }
  }
}

class BrowserCamera implements Camera {
  async photo(quality: number) {
    if (phone.photo === false) throw new CameraRefused();
    const picture = phone.photo
      ? await (await fetch(phone.photo)).blob()
      : await chooseFile('image/*');
    if (!picture) return undefined;
    const bitmap = await createImageBitmap(picture);
    const canvas = new OffscreenCanvas(bitmap.width, bitmap.height);
    canvas.getContext('2d')!.drawImage(bitmap, 0, 0); // `bitmaprenderer` would lay it on its side
    return canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 });
  }
}
