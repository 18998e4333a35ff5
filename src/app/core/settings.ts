// `npm run release` puts settings/local.json in its place.
import values from '../../../settings/sandbox.json';

/** Where the insurer's back ends are and how to reach them; constant for the life of the app. */
export const settings: Settings = values;

export interface Settings {
  environment: { production: boolean };
  /** Addresses carry no trailing slash; an empty origin is the app's own. */
  API_URL: string;
  URI_SERVICES: string;
  API_VOSMERA: string;
  API_PTC: string;
  API_PAY: string;
  API_KYB: string;
  API_URL_CRISTALES: string;
  username: string;
  password: string;
  userVosmera: string;
  passVosmera: string;
  userPTCRM: string;
  keyPTCRM: string;
  kybUser: string;
  kybPassword: string;
  WPTOKENPAGO: string;
  WPUSERPAGO: string;
  /** Never changes between updates: what it encrypted cannot be read with another. */
  SECURE_STORAGE_KEY: string;
  STORE_APP_ID: string;
  PRIVACY_NOTICE_URL: string;
  /** Gets the investigation folders of stolen cars. */
  THEFT_MAILBOX: string;
  /** The insurer's telephone lines. */
  CALL_CENTRE: string;
  /** With its extension after a comma, which dials a pause. */
  REPAIR_LINE: string;
  CUSTOMER_LINE: string;
  THEFT_LINE: string;
  CLAIMS_LINE: string;
  ADJUSTERS_LINE: string;
  CONTACT_CENTRE: string;
  ROADSIDE_LINE: string;
  CLAIM_STATUS_LINE: string;
  HEALTH_LINE: string;
  /** The sites of the insurer's partners. */
  MORSK_URL: string;
  VITAREL_URL: string;
  SORVELIN_URL: string;
  /** The map apps that give directions; these addresses end with a slash. */
  APPLE_MAPS_URL: string;
  GOOGLE_MAPS_URL: string;
  WAZE_URL: string;
  /** Sent for an insured person without an e-mail address; letters may go there. */
  NO_EMAIL_ADDRESS: string;
  /** Sent as the plate of the other car in a collision. */
  PLACEHOLDER_PLATE: string;
  /** The 3D car on which panes are marked; the table in glass/panes.ts must fit it. */
  GLASS_MODEL_URL: string;
  /** What glass reports send in the place of a push token. */
  GLASS_PUSH_TOKEN: string;
  /** Google Maps; without a key the app draws its own maps. */
  MAPS_KEY: string;
  MAPS_ID: string;
}
