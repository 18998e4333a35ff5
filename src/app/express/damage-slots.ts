import { DAMAGE_PHOTO, PhotoSlot } from '../claims/flow/photo-slots';

const DAMAGE = { ...DAMAGE_PHOTO, message: 'AJUSTE_EXPRES.ALERTS.DAMAGE_PHOTO_MESSAGE' } as const;

/** The damage photos of a collision. None is required by itself. */
export const getColision = (): PhotoSlot[] => [
  {
    tag: 'Vehiculo',
    nombre: 'AJUSTE_EXPRES.ALERTS.PANORAMIC_VEHICLE',
    tipoFoto: 'FT01',
    subTipoFoto: 'KSFD',
    headerAlert: 'AJUSTE_EXPRES.ALERTS.VEHICLE_PHOTO_TITLE',
    message: 'AJUSTE_EXPRES.ALERTS.VEHICLE_PHOTO_MESSAGE',
  },
  { ...DAMAGE, tag: 'Dano1', nombre: 'AJUSTE_EXPRES.ALERTS.VEHICLE_DAMAGE' },
  { ...DAMAGE, tag: 'Dano2', nombre: 'AJUSTE_EXPRES.ALERTS.FRONT_VEHICLE_DAMAGE' },
  { ...DAMAGE, tag: 'Dano3', nombre: 'AJUSTE_EXPRES.ALERTS.LATERAL_VEHICLE_DAMAGE' },
];
