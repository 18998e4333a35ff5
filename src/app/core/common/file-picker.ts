import {
  computed,
  inject,
  Injectable,
  OnDestroy,
  Pipe,
  PipeTransform,
  signal,
} from '@angular/core';
import { Camera, CameraRefused } from '../platform/camera';
import { chooseFile } from '../platform/file-chooser';
import { AlertsService } from './alerts.service';

/**
 * Asks the user for a photo or a file; a large photo is made smaller. The answer is undefined when there is none; when
 * that was not the user's choice, an alert has said why.
 *
 *     this.photo.set((await this.picker.photo('Placas')) ?? this.photo());
 *     <img [src]="photo() | blobAddress" alt="" />
 *     contenido: await toBase64(photo)   // only when sending; `toDataAddress` for "data:..."
 */
@Injectable({ providedIn: 'root' })
export class FilePicker {
  private readonly alerts = inject(AlertsService);
  private readonly camera = inject(Camera);
  /** The camera gave no photo when it was last asked, though the user did not cancel. */
  readonly hasFailed = signal(false);
  private readonly unfinished = signal(0);
  /** A photo is being taken or made smaller, which can last seconds: what sends it has to wait. */
  readonly busy = computed(() => this.unfinished() > 0);

  /** A JPEG named `<name>_<milliseconds>.jpg`. */
  async photo(name: string, quality = 70): Promise<File | undefined> {
    try {
      const photo = await this.finish(this.take(name, quality));
      this.hasFailed.set(false);
      return photo;
    } catch (error) {
      console.warn(error);
      this.hasFailed.set(true);
      const help = error instanceof CameraRefused ? 'FILES.ALLOW_CAMERA' : 'COMMON.TRY_LATER';
      await this.alerts.tell('FILES.NO_PHOTO', help);
      return undefined;
    }
  }

  /** `accept` as in a file input: "application/pdf". Call it in the tap itself, before any `await`. */
  async file(accept = ''): Promise<File | undefined> {
    const file = await chooseFile(accept);
    // Not the choice itself: older iPhones do not tell that it was cancelled.
    return file && this.finish(shrink(file));
  }

  private async take(name: string, quality: number): Promise<File | undefined> {
    const photo = await this.camera.photo(quality);
    return photo && shrink(new File([photo], `${name}_${Date.now()}.jpg`, { type: 'image/jpeg' }));
  }

  private finish<Result>(work: Promise<Result>): Promise<Result> {
    this.unfinished.update((count) => count + 1);
    return work.finally(() => this.unfinished.update((count) => count - 1));
  }
}

/** A picked file stays where it was on the phone. Once it has changed or gone, it cannot be sent. */
export function isReadable(file: File): Promise<boolean> {
  const reader = file.stream().getReader(); // a slice of a lost file would be empty, and no error
  return reader
    .read()
    .finally(() => reader.cancel())
    .then(
      () => true,
      () => false,
    );
}

/** The longest side of a photo in pixels: a document stays legible, and a slow network gets a fraction. */
const LONGEST_SIDE = 2_000;

/** Formats of one still picture. A TIFF may hold a whole document, of which only the first page would be left. */
const PHOTO = /^image\/(jpeg|png|webp|heic|heif)$/;

/** Makes an upright JPEG of a larger photo. Other files, and what cannot be decoded, stay as they are. */
async function shrink(file: File): Promise<File> {
  if (!PHOTO.test(file.type)) return file;
  try {
    const photo = await createImageBitmap(file);
    const scale = LONGEST_SIDE / Math.max(photo.width, photo.height);
    if (scale >= 1) return file;
    const canvas = new OffscreenCanvas(photo.width * scale, photo.height * scale);
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'white'; // a JPEG would show what is transparent in black, like the text on it
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.imageSmoothingQuality = 'high';
    context.drawImage(photo, 0, 0, canvas.width, canvas.height);
    photo.close();
    const jpeg = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 });
    return new File([jpeg], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: jpeg.type });
  } catch (error) {
    console.warn(error);
    return file;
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
