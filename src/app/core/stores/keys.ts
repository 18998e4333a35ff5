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
