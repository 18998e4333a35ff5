// Which back ends a build talks to: `settings/local.json` (a deployment's own, never committed) or, without it, the
// sandbox's. `node scripts/settings.ts` stops a build whose settings are missing or malformed.
import { existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';

const folder = resolve(import.meta.dirname, '../settings');

/** The file in force; TypeScript's path "@settings" picks the same one. */
const settingsFile = ['local.json', 'sandbox.json']
  .map((name) => resolve(folder, name))
  .find(existsSync)!;

/** The app finds out by these words in an address which credentials to send. */
const words = ['kyb-api', 'vosmera-api', 'agentes', 'ptcrm'];

type Rule = [expected: string, fits: (value: any) => boolean];

const text = (expected: string, form: RegExp): Rule => [
  expected,
  (value) => typeof value === 'string' && form.test(value),
];
const user = text('a user name in ASCII, without colon', /^[!-9;-~]+$/);
const secret = (length: number) =>
  text(`${length} printable ASCII characters`, new RegExp(`^[!-~]{${length}}$`));
const phone = text('a telephone number, digits only', /^\d{3,}$/);

/** HTTPS but on the own machine; a path alone lies on the app's own origin. */
const address = (path: string, word = ''): Rule => {
  const form = new RegExp(
    `^(https://[^/?#\\s]+|http://(localhost|127\\.0\\.0\\.1)(:\\d+)?)?${path}$`,
  );
  const others = words.filter((other) => other !== word);
  return [
    `an HTTPS ${path ? `address with the path ${path}` : 'origin, without a path'}, ` +
      `no slash at its end and without the words ${others.join(', ')}`,
    (value) =>
      typeof value === 'string' &&
      form.test(value) &&
      !others.some((other) => value.includes(other)),
  ];
};

const rules: Record<string, Rule> = {
  environment: [
    '{ "production": true } or { "production": false }',
    (value) => typeof value?.production === 'boolean',
  ],
  API_URL: address('', 'agentes'),
  URI_SERVICES: text('a part of a path, like "zintra-serv"', /^[\w-]+$/),
  API_VOSMERA: address('/vosmera-api/rest', 'vosmera-api'),
  API_PTC: address('/ptcrm/rest', 'ptcrm'),
  API_PAY: address('/api.php'),
  API_KYB: address('/kyb-api', 'kyb-api'),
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
  PRIVACY_NOTICE_URL: text('the HTTPS address of a page', /^https:\/\/\S+$/),
  CALL_CENTRE: phone,
  CUSTOMER_LINE: phone,
  CLAIMS_LINE: phone,
  MAPS_KEY: text('a Google Maps key, or "" for the drawn map', /^\S*$/),
  MAPS_ID: text('a Google map ID, or ""', /^\S*$/),
};

/** What is wrong with these settings, a line each. */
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
  ];
}

if (import.meta.main) {
  let wrong: string[];
  try {
    wrong = problems(JSON.parse(readFileSync(settingsFile, 'utf8')));
  } catch {
    wrong = ['is no proper JSON']; // the parser's own words would quote a password
  }
  if (wrong.length) {
    console.error([`${settingsFile}:`, ...wrong].join('\n  '));
    process.exit(1);
  }
}
