import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import cameraDuotone from '@phosphor-icons/core/duotone/camera-duotone.svg';
import fileArrowUpDuotone from '@phosphor-icons/core/duotone/file-arrow-up-duotone.svg';
import { ChecklistItem } from '../../claims/total-loss/total-loss-record';
import { FilePicker } from '../../core/common/file-picker';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';
import { Windows } from '../../core/ui/windows.service';
import { Upload } from './review-request';

useIcons({ cameraDuotone, fileArrowUpDuotone });

/** Names a document's photo. The CRM gets them in two forms. */
export type PhotoName = (clave: string) => string;
export const jpgName: PhotoName = (clave) => `${clave}_${Date.now()}.jpg`;
export const bareName: PhotoName = (clave) => `${clave} ${Date.now()}`;

/** The sheet that offers a file or a photo for one document. */
@Component({
  selector: 'app-upload-choice',
  imports: [IonButton, IonIcon, IonItem, TranslatePipe],
  template: `
    <h2>{{ item().descripcion }}</h2>
    <ion-item button lines="none" (click)="pickerFile()">
      <ion-icon slot="start" name="file-arrow-up-duotone" aria-hidden="true" />
      {{ 'FORM_CHECK_DIGITAL.UPLOAD_FILE' | translate }}
    </ion-item>
    <ion-item button lines="none" (click)="getPictures()">
      <ion-icon slot="start" name="camera-duotone" aria-hidden="true" />
      {{ 'FORM_CHECK_DIGITAL.TAKE_PHOTO' | translate }}
    </ion-item>
    <ion-button fill="clear" (click)="close()">{{
      'FORM_CHECK_DIGITAL.CANCEL' | translate
    }}</ion-button>
  `,
})
export class UploadChoiceComponent {
  readonly item = input.required<ChecklistItem>();
  readonly photoName = input.required<PhotoName>();
  readonly picked = input.required<(upload: Upload) => unknown>();

  private readonly picker = inject(FilePicker);
  private readonly modals = inject(ModalController);

  protected readonly pickerFile = task(async () => this.finish(await this.picker.file()));

  protected readonly getPictures = task(async () => {
    const { clave } = this.item();
    const photo = await this.picker.photo(clave);
    this.finish(photo && new File([photo], this.photoName()(clave), { type: photo.type }));
  });

  protected close(): void {
    // The sheet is gone already when a message opened another page while the camera was open.
    this.modals.dismiss(undefined, undefined, SHEET).catch(() => false);
  }

  private finish(file: File | undefined): void {
    this.close();
    if (file) this.picked()({ item: this.item(), file });
  }
}

const SHEET = 'uploadChoice';

/** `readonly choose = uploadChoice();` and `choose(item, jpgName, (upload) => ...)` */
export function uploadChoice() {
  const windows = inject(Windows);
  return task((item: ChecklistItem, photoName: PhotoName, picked: (upload: Upload) => unknown) =>
    windows.sheet(UploadChoiceComponent, 'COMMENTS_PENDING.UPLOAD_FILE', {
      id: SHEET,
      componentProps: { item, photoName, picked },
    }),
  );
}
