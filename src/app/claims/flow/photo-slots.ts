import { PhotoUploadItem } from '../../core/backend/grua.service';
import { TextKey } from '../../core/common/language';
import { toBase64 } from '../../core/platform/base64';

/** One photo that a flow asks for. */
export interface PhotoSlot {
  /** Names the slot, and its photo in the upload. */
  tag: string;
  nombre: TextKey;
  required?: boolean;
  /** The codes of the insurer's photo catalogue. */
  tipoFoto: string;
  subTipoFoto: string;
  /** The help sheet: its title, and its text with a drawing. */
  headerAlert: TextKey;
  message: TextKey;
}

/** The photos taken so far, by the tags of their slots. */
export type Photos = Partial<Record<string, File>>;

const PLATES: PhotoSlot = {
  tag: 'Placas',
  nombre: 'ASSISTANCE_PAGES.PLATES',
  required: true,
  tipoFoto: 'VE47',
  subTipoFoto: 'KSIN',
  headerAlert: 'AJUSTE_EXPRES.ALERTS.VEHICLE_PHOTO_TITLE',
  message: 'AJUSTE_EXPRES.ALERTS.VEHICLE_PHOTO_MESSAGE',
};

const SERIAL_NUMBER: PhotoSlot = {
  ...PLATES,
  tag: 'Serie',
  nombre: 'ASSISTANCE_PAGES.SERIAL_NUMBER',
  headerAlert: 'ADD_POLICY.INFO_SERIAL_TITLE',
  message: 'ADD_POLICY.INFO_SERIAL_MESSAGE',
};

/** What the slots of all damage photos share. */
export const DAMAGE_PHOTO = {
  tipoFoto: 'FT01',
  subTipoFoto: 'KSFDA',
  headerAlert: 'AJUSTE_EXPRES.ALERTS.PHOTO_INSTRUCTIONS_TITLE',
  message: 'AJUSTE_EXPRES.ALERTS.PHOTO_INSTRUCTIONS_MESSAGE',
} satisfies Partial<PhotoSlot>;

/** The documents of an express adjustment, for a collision and for glass. */
export const getDocs = (): PhotoSlot[] => [
  PLATES,
  SERIAL_NUMBER,
  {
    tag: 'Ine',
    nombre: 'ASSISTANCE_PAGES.INE_OR_LICENSE',
    required: true,
    tipoFoto: 'VE03',
    subTipoFoto: 'KSID',
    headerAlert: 'AJUSTE_EXPRES.ALERTS.SCAN_INE_TITLE',
    message: 'AJUSTE_EXPRES.ALERTS.SCAN_INE_MESSAGE',
  },
  {
    tag: 'Tarjeta',
    nombre: 'ASSISTANCE_PAGES.CIRCULATION_CARD',
    tipoFoto: 'GN04',
    subTipoFoto: 'KSID',
    headerAlert: 'AJUSTE_EXPRES.ALERTS.SCAN_CARD_TITLE',
    message: 'AJUSTE_EXPRES.ALERTS.SCAN_CARD_MESSAGE',
  },
];

/** The photos of every request for roadside help. */
export const getDocsGrua = (): PhotoSlot[] => [
  {
    ...PLATES,
    headerAlert: 'AJUSTE_EXPRES.ALERTS.PHOTO_INSTRUCTIONS_TITLE',
    message: 'AJUSTE_EXPRES.ALERTS.PLATES_PHOTO_MESSAGE',
  },
  {
    ...PLATES,
    tag: 'Vehiculo',
    nombre: 'ASSISTANCE_PAGES.VEHICLE_AND_STREET',
    tipoFoto: 'FT01',
    subTipoFoto: 'KSFDA',
  },
  SERIAL_NUMBER,
];

/** The body of `postImagesGrua`: the slots that have a photo, in their order. */
export function uploadList(slots: PhotoSlot[], photos: Photos): Promise<PhotoUploadItem[]> {
  return Promise.all(
    slots
      .filter(({ tag }) => photos[tag])
      .map(async ({ tag, tipoFoto, subTipoFoto }) => ({
        contenido: await toBase64(photos[tag]!),
        nombreArchivo: tag,
        tipoFoto,
        subTipoFoto,
      })),
  );
}
