/**
 * Every key of the encrypted store. Their spelling is that of the phones in use: "proccesStatus", "tokenMsm", no
 * separator in "dateLocal<report>", a colon in "reportDraft:<type>".
 */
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

/** Stays when another person signs in: what belongs to the phone, and the sign-in, which is written anew. */
export const KEYS_OF_THE_PHONE = [
  'first',
  'tokenNotification',
  'lang',
  'tutorial_seen',
  'phone',
  'Uuid',
  'tokenMsm',
  'lastPhone',
];
