import { inject, Injectable, OnDestroy, Pipe, PipeTransform } from '@angular/core';
import { Camera, CameraRefused } from '../platform/camera';
import { chooseFile } from '../platform/file-chooser';
import { AlertsService } from './alerts.service';

/**
 * Asks the user for a photo or a file. The answer is undefined when there is none; when that was not the user's
 * choice, an alert has said why.
 *
 *     this.photo.set((await this.picker.photo('Placas')) ?? this.photo());
 *     <img [src]="photo() | blobAddress" alt="" />
 *     contenido: await toBase64(photo)   // only when sending; `toDataAddress` for "data:..."
 */
@Injectable({ providedIn: 'root' })
export class FilePicker {
  private readonly alerts = inject(AlertsService);
  private readonly camera = inject(Camera);

  /** A JPEG named `<name>_<milliseconds>.jpg`. */
  async photo(name: string, quality = 70): Promise<File | undefined> {
    try {
      const photo = await this.camera.photo(quality);
      return photo && new File([photo], `${name}_${Date.now()}.jpg`, { type: 'image/jpeg' });
    } catch (error) {
      console.warn(error);
      const help = error instanceof CameraRefused ? 'FILES.ALLOW_CAMERA' : 'COMMON.TRY_LATER';
      await this.alerts.tell('FILES.NO_PHOTO', help);
      return undefined;
    }
  }

  /** `accept` as in a file input: "application/pdf". */
  file(accept = ''): Promise<File | undefined> {
    return chooseFile(accept);
  }
}

/** A `blob:` address that shows a file; its memory is freed when the file changes or the view goes. */
@Pipe({ name: 'blobAddress' })
export class BlobAddressPipe implements PipeTransform, OnDestroy {
  private address = '';

  transform(file: Blob | undefined): string {
    this.ngOnDestroy();
    return (this.address = file ? URL.createObjectURL(file) : '');
  }

  ngOnDestroy(): void {
    if (this.address) URL.revokeObjectURL(this.address);
  }
}
