import { scrypt } from '@noble/hashes/scrypt.js';
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import { fields, maybe, Read, text, tryRead } from '../../core/common/shapes';
import { localTexts } from '../../core/stores/local-texts';

/** `pinCode` and `answer` are the secrets in the clear, as older versions of the app stored them. */
const SecretRecord = fields({
  salt: text,
  hash: text,
  question: maybe(text),
  pinCode: text,
  answer: text,
});
type SecretRecord = Read<typeof SecretRecord>;

/** Stored hashes depend on these values, so they must not change. */
const COST = { N: 2 ** 14, r: 8, p: 1, dkLen: 32 };

const hashOf = (secret: string, salt: string) => bytesToHex(scrypt(secret, salt, COST));

/** A secret in local storage, kept as a salted hash. Once it exists it is never replaced by another. */
function storedSecret(
  key: string,
  inTheClear: 'pinCode' | 'answer',
  normalize = (typed: string) => typed,
) {
  const exists = () => localTexts.get(key) !== null;
  const write = (typed: string, question?: string) => {
    const salt = bytesToHex(randomBytes(16));
    localTexts.set(key, JSON.stringify({ question, salt, hash: hashOf(normalize(typed), salt) }));
  };
  return {
    exists,

    create(typed: string, question?: string): void {
      if (!exists()) write(typed, question);
    },

    /** A record in the clear is rewritten as a hash at its first match. */
    matches(typed: string, question?: string): boolean {
      const record = readRecord(key);
      if (!record || (record.question && record.question !== question)) return false;
      if (record.hash) return record.hash === hashOf(normalize(typed), record.salt);
      const isRight = typed !== '' && record[inTheClear] === normalize(typed);
      if (isRight) write(typed, record.question ?? undefined);
      return isRight;
    },
  };
}

function readRecord(key: string): SecretRecord | null {
  try {
    return tryRead(SecretRecord, JSON.parse(localTexts.get(key) ?? ''));
  } catch {
    return null;
  }
}

export const accessCode = storedSecret('objectPin', 'pinCode');

/** Capitals do not count; blanks and accents do. */
export const secretAnswer = storedSecret('objectQuestion', 'answer', (typed) =>
  typed.toLowerCase(),
);
