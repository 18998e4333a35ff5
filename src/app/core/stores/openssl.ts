import { cbc } from '@noble/ciphers/aes.js';
import { bytesToUtf8, concatBytes, randomBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { md5 } from '@noble/hashes/legacy.js';
import { fromBase64 } from '../platform/base64';

/*
 * Texts under a passphrase, as `openssl enc -aes-256-cbc -md md5 -base64` writes and reads them: "Salted__", the salt,
 * the encrypted text. Phones in use hold values in this format, so it must not change.
 */
const MARK = utf8ToBytes('Salted__');

export function encrypt(text: string, passphrase: string): string {
  const salt = randomBytes(8);
  const bytes = concatBytes(MARK, salt, cipher(passphrase, salt).encrypt(utf8ToBytes(text)));
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

/** Fails when the text was not encrypted or under another passphrase. */
export function decrypt(text: string, passphrase: string): string {
  const bytes = fromBase64(text);
  if (MARK.some((byte, at) => byte !== bytes[at])) throw new Error('not encrypted');
  return bytesToUtf8(cipher(passphrase, bytes.subarray(8, 16)).decrypt(bytes.subarray(16)));
}

function cipher(passphrase: string, salt: Uint8Array) {
  const secret = concatBytes(utf8ToBytes(passphrase), salt);
  const first = md5(secret);
  const second = md5(concatBytes(first, secret));
  const iv = md5(concatBytes(second, secret));
  return cbc(concatBytes(first, second), iv);
}
