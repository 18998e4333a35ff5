import { inject } from '@angular/core';
import cameraDuotone from '@phosphor-icons/core/duotone/camera-duotone.svg';
import fileArrowUpDuotone from '@phosphor-icons/core/duotone/file-arrow-up-duotone.svg';
import trashDuotone from '@phosphor-icons/core/duotone/trash-duotone.svg';
import { ChecklistItem } from '../../claims/total-loss/total-loss-record';
import { FilePicker } from '../../core/common/file-picker';
import { choiceSheet } from '../../core/ui/choice-sheet.component';
import { useIcons } from '../../core/ui/icons';
import { Upload } from './review-request';

useIcons({ cameraDuotone, fileArrowUpDuotone, trashDuotone });

/** Names a document's photo. The CRM gets them in two forms. */
export type PhotoName = (clave: string) => string;
export const jpgName: PhotoName = (clave) => `${clave}_${Date.now()}.jpg`;
export const bareName: PhotoName = (clave) => `${clave} ${Date.now()}`;

/**
 * Gives the function that offers a file or a photo for one document. `picked` runs only when there is one; with `remove`
 * the sheet also takes back what was picked before.
 */
export function uploadChoice() {
  const offer = choiceSheet();
  const picker = inject(FilePicker);
  return (
    item: ChecklistItem,
    photoName: PhotoName,
    picked: (upload: Upload) => void,
    remove?: () => void,
  ) => {
    const pickerFile = async () => {
      const file = await picker.file();
      if (file) picked({ item, file });
    };
    const getPictures = async () => {
      const photo = await picker.photo(item.clave);
      if (!photo) return;
      const file = new File([photo], photoName(item.clave), { type: photo.type });
      picked({ item, file, isPhoto: true });
    };
    offer({
      title: item.descripcion || 'COMMENTS_PENDING.UPLOAD_FILE',
      choices: [
        {
          text: 'FORM_CHECK_DIGITAL.UPLOAD_FILE',
          icon: 'file-arrow-up-duotone',
          action: pickerFile,
        },
        { text: 'FORM_CHECK_DIGITAL.TAKE_PHOTO', icon: 'camera-duotone', action: getPictures },
        ...(remove
          ? [{ text: 'CHECK_DIGITAL.REMOVE', icon: 'trash-duotone', action: remove }]
          : []),
      ],
      cancel: 'FORM_CHECK_DIGITAL.CANCEL',
    });
  };
}
