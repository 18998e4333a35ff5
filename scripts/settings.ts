// `node scripts/settings.ts FILE` stops a release whose settings are missing, malformed or not a deployment's own, and
// warns when a phone's project lacks Firebase.
import { existsSync, readFileSync } from 'node:fs';
import example from '../settings/example.json' with { type: 'json' };
import sandbox from '../settings/sandbox.json' with { type: 'json' };

type Rule = [expected: string, fits: (value: unknown) => boolean];

const text = (expected: string, form: RegExp): Rule => [
  expected,
  (value) => typeof value === 'string' && form.test(value),
];
const user = text('a user name in ASCII, without colon', /^[!-9;-~]+$/);
const secret = (length: number) =>
  text(`${length} printable ASCII characters`, new RegExp(`^[!-~]{${length}}$`));
const phone = text('a telephone number, digits only', /^\d{3,}$/);
const page = text('the HTTPS address of a page', /^https:\/\/\S+$/);
const mapApp = text('an HTTPS address that ends with a slash', /^https:\/\/\S+\/$/);

/** HTTPS, except on this machine. */
const address = (path: string) =>
  text(
    `an HTTPS ${path ? `address with the path ${path}` : 'origin, without a path'}, no slash at its end`,
    new RegExp(`^(https://[^/?#\\s]+|http://(localhost|127\\.0\\.0\\.1)(:\\d+)?)${path}$`),
  );

const rules: Record<string, Rule> = {
  environment: [
    '{ "production": true } or { "production": false }',
    (value) => typeof (value as { production?: unknown } | undefined)?.production === 'boolean',
  ],
  API_URL: address(''),
  URI_SERVICES: text('a part of a path, like "zintra-serv"', /^[\w-]+$/),
  API_VOSMERA: address('/vosmera-api/rest'),
  API_PTC: address('/ptcrm/rest'),
  API_PAY: address('/api.php'),
  API_KYB: address('/kyb-api'),
  API_URL_CRISTALES: address('/apiChat/orilda/altaReporteCristales'),
  username: user,
  password: secret(10),
  userVosmera: user,
  passVosmera: secret(11),
  userPTCRM: user,
  keyPTCRM: secret(10),
  kybUser: user,
  kybPassword: secret(20),
  WPTOKENPAGO: text('32 lowercase hexadecimal digits', /^[0-9a-f]{32}$/),
  WPUSERPAGO: text('a user name', /^\S+$/),
  SECURE_STORAGE_KEY: secret(32),
  STORE_APP_ID: text('an identifier like "mx.brevanta.zintra"', /^[a-z]\w*(\.[a-z]\w*)+$/i),
  PRIVACY_NOTICE_URL: page,
  CALL_CENTRE: phone,
  REPAIR_LINE: text('a telephone number, a comma and its extension', /^\d{3,}(,+\d+)?$/),
  CUSTOMER_LINE: phone,
  THEFT_LINE: phone,
  THEFT_MAILBOX: text('an e-mail address', /^[^\s<>]+@[^\s<>]+$/),
  CLAIMS_LINE: phone,
  ADJUSTERS_LINE: phone,
  CONTACT_CENTRE: phone,
  ROADSIDE_LINE: phone,
  CLAIM_STATUS_LINE: phone,
  HEALTH_LINE: phone,
  MORSK_URL: page,
  VITAREL_URL: page,
  SORVELIN_URL: page,
  APPLE_MAPS_URL: mapApp,
  GOOGLE_MAPS_URL: mapApp,
  WAZE_URL: mapApp,
  NO_EMAIL_ADDRESS: text('an e-mail address that the insurer owns', /^\S+@\S+\.\S+$/),
  PLACEHOLDER_PLATE: text('seven letters and digits', /^[A-Z\d]{7}$/),
  GLASS_MODEL_URL: text('a GLB file in assets/, or its HTTPS address', /^(assets|https:\/)\/\S+$/),
  GLASS_PUSH_TOKEN: text('five digits', /^\d{5}$/),
  MAPS_KEY: text('a Google Maps key', /^\S+$/),
  MAPS_ID: text('a Google map ID, or ""', /^\S*$/),
};

/** What this repository only makes up: secrets, and numbers that somebody in need would call. */
const invented = [
  'password',
  'passVosmera',
  'keyPTCRM',
  'kybPassword',
  'WPTOKENPAGO',
  'SECURE_STORAGE_KEY',
  'CALL_CENTRE',
  'REPAIR_LINE',
  'CUSTOMER_LINE',
  'THEFT_LINE',
  'CLAIMS_LINE',
  'ADJUSTERS_LINE',
  'CONTACT_CENTRE',
  'ROADSIDE_LINE',
  'CLAIM_STATUS_LINE',
  'HEALTH_LINE',
] as const;

/** What is wrong with a deployment's settings, a line each. */
export function problems(settings: Record<string, unknown>): string[] {
  return [
    ...Object.entries(rules)
      .filter(([name, [, fits]]) => !fits(settings[name]))
      .map(([name, [expected]]) =>
        name in settings ? `${name} must be ${expected}` : `${name} is missing: ${expected}`,
      ),
    ...Object.keys(settings)
      .filter((name) => !(name in rules))
      .map((name) => `${name} is no setting of this app`),
    ...invented
      .filter((name) => [sandbox, example].some((known) => known[name] === settings[name]))
      .map((name) => `${name} must be the deployment's own, not one from this repository`),
  ];
}

function problemsOfFile(file: string): string[] {
  if (!existsSync(file)) return ['is missing: copy settings/example.json and fill it in'];
  try {
    return problems(JSON.parse(readFileSync(file, 'utf8')) as Record<string, unknown>);
  } catch {
    return ['is no proper JSON']; // the parser's own message would quote a password
  }
}

/** Firebase's files that the phones' projects lack: without them the app gets no messages. */
function missingFirebaseFiles(): string[] {
  const ios = 'ios/App/App.xcodeproj/project.pbxproj'; // names each file of the target App
  return [
    !existsSync('android/app/google-services.json') && 'google-services.json in android/app/',
    !readFileSync(ios, 'utf8').includes('GoogleService-Info.plist') &&
      'GoogleService-Info.plist in the target App of Xcode',
  ].filter((missing) => missing !== false);
}

if (import.meta.main) {
  for (const file of process.argv.slice(2)) {
    const found = problemsOfFile(file);
    if (!found.length) continue;
    console.error([`${file}:`, ...found].join('\n  '));
    process.exitCode = 1;
  }
  for (const file of missingFirebaseFiles())
    console.warn(`Warning: no push messages without ${file}`);
}
