import { DAMAGE_PHOTO, PhotoSlot } from '../claims/flow/photo-slots';
import { TextKey } from '../core/common/language';

/** A pane of a car. All but its tag and name belong to the model at `GLASS_MODEL_URL`. */
export interface Cristal {
  /** The insurer's code. */
  tag: string;
  nombre: TextKey;
  /** The name of the pane's material in the model. */
  material: string;
  /** The element id of its hotspot. */
  buttonReference: string;
  slot: string;
  /** Where the hotspot lies and which way it faces, in metres. */
  position: string;
  normal: string;
}

export const WINDSHIELD = 'PA';
/** The insurer takes photos of so many panes at most. */
const MOST_PHOTOS = 5;

/** The panes, in the order in which the insurer wants them. */
// prettier-ignore
export const getList = (): Cristal[] => [
  { tag: 'PA', nombre: 'CRISTALES.WINDSHIELD', material: 'windshield', buttonReference: 'buttonP', slot: 'hotspot-9', position: '-0.454167 1.146076 -0.013960', normal: '-0.595222 0.803142 -0.025979' },
  { tag: 'V2', nombre: 'CRISTALES.FRONT_RIGHT_WINDOW', material: 'frontRightWindow', buttonReference: 'buttonIz1', slot: 'hotspot-12', position: '0.314516 1.113976 -0.665292', normal: '-0.009069 0.333153 -0.942829' },
  { tag: 'V4', nombre: 'CRISTALES.REAR_RIGHT_WINDOW', material: 'rearRightWindow', buttonReference: 'buttonIz2', slot: 'hotspot-13', position: '1.102505 1.128103 -0.651058', normal: '0.052027 0.333280 -0.941391' },
  { tag: 'V1', nombre: 'CRISTALES.FRONT_LEFT_WINDOW', material: 'frontLeftWindow', buttonReference: 'buttonDer1', slot: 'hotspot-18', position: '0.406423 1.141329 0.655946', normal: '-0.009026 0.393460 0.919298' },
  { tag: 'V3', nombre: 'CRISTALES.REAR_LEFT_WINDOW', material: 'rearLeftWindow', buttonReference: 'buttonDer2', slot: 'hotspot-17', position: '1.038575 1.142797 0.648573', normal: '0.031176 0.392683 0.919145' },
  { tag: 'ME', nombre: 'CRISTALES.REAR_WINDOW', material: 'rearWindow', buttonReference: 'buttonM', slot: 'hotspot-15', position: '1.769341 1.166155 -0.019687', normal: '0.762548 0.646476 -0.024292' },
  { tag: 'QC', nombre: 'CRISTALES.SUNROOF', material: 'sunroof', buttonReference: 'buttonQC', slot: 'hotspot-20', position: '0.546682 1.418439 0.064665', normal: '-0.002402 0.999935 0.011177' },
  { tag: 'A1', nombre: 'CRISTALES.FRONT_LEFT_WING', material: 'frontLeftWing', buttonReference: 'buttonA2', slot: 'hotspot-19', position: '-0.120674 1.080577 0.667550', normal: '-0.038427 0.353791 0.934535' },
  { tag: 'A3', nombre: 'CRISTALES.REAR_LEFT_WING', material: 'rearLeftWing', buttonReference: 'buttonA4', slot: 'hotspot-16', position: '1.438474 1.150080 0.614360', normal: '0.148331 0.439781 0.885771' },
  { tag: 'A4', nombre: 'CRISTALES.REAR_RIGHT_WING', material: 'rearRightWing', buttonReference: 'buttonA3', slot: 'hotspot-14', position: '1.474808 1.133569 -0.616377', normal: '0.208777 0.466772 -0.859381' },
  { tag: 'A2', nombre: 'CRISTALES.FRONT_RIGHT_WING', material: 'frontRightWing', buttonReference: 'buttonA1', slot: 'hotspot-11', position: '-0.156872 1.084140 -0.664816', normal: '-0.033361 0.353675 -0.934773' },
];

/** The marked tags after a tap on one pane, always in the order of the table. */
export const toggled = (marked: string[], tapped: string): string[] =>
  getList()
    .map(({ tag }) => tag)
    .filter((tag) => marked.includes(tag) !== (tag === tapped));

/** The photo slots for a claim's marked panes. */
export const paneSlots = (marked: string[]): PhotoSlot[] =>
  getList()
    .filter(({ tag }) => marked.slice(0, MOST_PHOTOS).includes(tag))
    .map(({ tag, nombre }) => ({ ...DAMAGE_PHOTO, tag, nombre }));

/** How many steps an express adjustment has, by the record's `wind`: a broken windshield adds one. */
export const expressSteps = (wind: string | null | undefined) => (wind === '1' ? 4 : 3);
