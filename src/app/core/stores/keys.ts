import { Shape, text } from '../common/shapes';

/** A name in the encrypted store, and the shape that its value is read with. */
export interface StoredKey<T> {
  readonly name: string;
  readonly shape: Shape<T>;
}

/**
 * Declares a key, in the feature that owns its value. Reads and writes take their type from the shape:
 *
 *     const LAWYER = storedKey('abogado', contactShape);
 *     const repairKey = (report: string) => storedKey(`dateLocal${report}`, repairShape);
 *
 *     const repair = await store.getItem(repairKey(report)); // null when missing or unreadable
 *
 * Names keep the spelling of the phones in use, slips included.
 */
export const storedKey = <T>(name: string, shape: Shape<T>): StoredKey<T> => ({
  name,
  shape,
});

// Keys that several features share.

/** With `DEVICE_ID` it marks a signed-in user. Screens read `Session.phone()`. */
export const PHONE = storedKey('phone', text);
export const DEVICE_ID = storedKey('Uuid', text);
/** Whose data the stores hold while nobody is signed in. */
export const LAST_PHONE = storedKey('lastPhone', text);
/** "true" once the onboarding was closed. */
export const ONBOARDING_SEEN = storedKey('first', text);
export const PUSH_TOKEN = storedKey('tokenNotification', text);
/** For the greetings of the home and the side menu. */
export const INSURED_NAME = storedKey('nombreAsegurado', text);

/** The only names that survive when another person signs in. */
export const KEPT_FOR_NEXT_PERSON = [
  ONBOARDING_SEEN.name,
  PUSH_TOKEN.name,
  'lang',
  'tutorial_seen',
  // Stored with its owner's phone number; without it the owner could not enter the benefits platform again.
  'kybCorreo',
];

/** @deprecated Declare the key with `storedKey`. */
export type SecureKey =
  // who is signed in, and the phone itself
  | 'phone'
  | 'Uuid'
  | 'tokenMsm'
  | 'lastPhone'
  | 'first'
  | 'tokenNotification'
  | 'tokenVosmera'
  | 'tokenBrevanta'
  | 'nombreAsegurado'
  // messages
  | 'notificaciones'
  | 'idFromTap'
  // claims
  | `repActivo-${string}`
  | `reportDraft:${string}`
  | `reporteSinPoliza-${string}`
  | `reporteSinPolizaActivo-${string}`
  | `reporte-nueva-ubicacion-${string}`
  | `reporte-inconcluso-${string}`
  | `dateLocal${string}`
  | 'reportesAsistencia'
  | 'reportColition'
  | 'reportGrua'
  // places and the request that is being followed
  | 'latitude'
  | 'longitude'
  | 'latitudeDes'
  | 'longitudeDes'
  | 'latAdjuster'
  | 'lngAdjuster'
  | 'latGrua'
  | 'lngGrua'
  | 'product'
  | 'alias'
  | 'keyAssistance'
  | 'status'
  | 'eventEndpoint'
  // policies
  | `consultar-poliza-${string}`
  | `poliza-${string}`
  | `polizaDetalle-${string}`
  | `polizaRenovada-${string}`
  | 'registrosRenovacion'
  // total loss, legal team, benefits, satellite tracking
  | 'OBJECT_BODY_PT'
  | 'abogado'
  | 'coordinador'
  | 'gerente'
  | 'notas'
  | 'kybCorreo'
  | 'objectPin'
  | 'objectQuestion';

/** What the total-loss procedure keeps as texts in the web view's local storage, for all claims of the user. */
export const TOTAL_LOSS_KEYS = [
  'indexStep',
  'initialForm',
  'proccesStatus',
  'doctosForm',
  'formNext',
  'stepper',
  'rfc',
] as const;
