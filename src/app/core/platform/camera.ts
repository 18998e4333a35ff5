import { Injectable } from '@angular/core';
import { phone } from './browser-phone';
import { toBase64 } from './base64';
import { chooseFile } from './file-picker';
import { onPhone } from './on-phone';

@Injectable({ providedIn: 'root', useFactory: () => new (onPhone ? PhoneCamera : BrowserCamera)() })
export abstract class Camera {
  /**
   * One photo from the back camera, upright: a JPEG as Base64 text, without "data:...". Undefined when the user
   * takes none or the camera fails.
   */
  abstract photo(quality?: number): Promise<string | undefined>;
}

class PhoneCamera implements Camera {
  async photo(quality = 70) {
    try {
      const { Camera } = await import('@capacitor/camera');
      const { webPath } = await Camera.takePhoto({ quality, correctOrientation: true });
      return webPath && (await toBase64(await (await fetch(webPath)).blob()));
    } catch (error) {
      console.warn(error);
      return undefined;
    }
  }
}

class BrowserCamera implements Camera {
  async photo(quality = 70) {
    try {
      const picture = phone.photo
        ? await (await fetch(phone.photo)).blob()
        : await chooseFile('image/*');
      if (!picture) return undefined;
      const bitmap = await createImageBitmap(picture);
      const canvas = Object.assign(document.createElement('canvas'), {
        width: bitmap.width,
        height: bitmap.height,
      });
      canvas.getContext('2d')!.drawImage(bitmap, 0, 0);
      return canvas.toDataURL('image/jpeg', quality / 100).split(',')[1];
    } catch (error) {
      console.warn(error);
      return undefined;
    }
  }
}
