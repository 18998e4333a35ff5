import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import mapPinAreaDuotone from '@phosphor-icons/core/duotone/map-pin-area-duotone.svg';
import truckDuotone from '@phosphor-icons/core/duotone/truck-duotone.svg';
import carProfileFill from '@phosphor-icons/core/fill/car-profile-fill.svg';
import truckFill from '@phosphor-icons/core/fill/truck-fill.svg';
import { vehicleMarker } from '../../core/maps/markers';
import { Step, Waiting } from './waiting.component';

type Look = Pick<Waiting, 'picture' | 'step' | 'busy'>;

export const GENERATING: Look = { step: Step.reported, busy: true, picture: { fileTextDuotone } };

const looks = (vehicle: Look['picture']): Record<'assigning' | 'onTheWay' | 'arrived', Look> => ({
  assigning: {
    step: Step.assigning,
    busy: true,
    picture: { mapPinAreaDuotone, headsetDuotone, ...vehicle },
  },
  onTheWay: { step: Step.onTheWay, busy: false, picture: { ...vehicle, mapPinAreaDuotone } },
  arrived: { step: Step.arrived, picture: { ...vehicle, checkCircleDuotone } },
});

/** Who drives to a claim: the marker on the map, and the look of each stage on the other screens. */
export const ADJUSTER = {
  name: 'COMMON.ADJUSTER',
  marker: vehicleMarker(carProfileFill),
  ...looks({ carProfileDuotone }),
};
export type Party = typeof ADJUSTER;

export const PROVIDER: Party = {
  name: 'COMMON.PROVIDER',
  marker: vehicleMarker(truckFill),
  ...looks({ truckDuotone }),
};
