import { accessCode, secretAnswer } from './secrets';

it('keeps a code as a hash with a salt of its own, and never replaces it', () => {
  accessCode.create('1234');
  const first = localStorage.getItem('objectPin');
  accessCode.create('9999');
  expect([accessCode.matches('1234'), accessCode.matches('9999')]).toEqual([true, false]);

  localStorage.clear();
  accessCode.create('1234');
  const second = JSON.parse(localStorage.getItem('objectPin')!);
  expect(Object.keys(second)).toEqual(['salt', 'hash']);
  expect(first).not.toContain(second.hash);
});

it.each([
  ['MÉRIDA', '4', true],
  ['merida', '4', false],
  ['mérida ', '4', false],
  ['mérida', '1', false],
])(
  '"%s" to question %s, where "Mérida" was given to question 4: %s',
  (answer, question, isRight) => {
    secretAnswer.create('Mérida', '4');
    expect(secretAnswer.matches(answer, question)).toBe(isRight);
  },
);

it.each([
  [accessCode, 'objectPin', { pinCode: '0042' }, '0042', undefined],
  [secretAnswer, 'objectQuestion', { question: '2', answer: 'firulais' }, 'Firulais', '2'],
  [secretAnswer, 'objectQuestion', { answer: 'firulais' }, 'Firulais', '5'],
])(
  'a record in the clear is hashed at its first match (%#)',
  (secret, key, record, typed, question) => {
    localStorage.setItem(key, JSON.stringify(record));
    expect(secret.matches('1111', question)).toBe(false);
    expect(localStorage.getItem(key)).toBe(JSON.stringify(record));
    expect(secret.matches(typed, question)).toBe(true);
    expect(localStorage.getItem(key)).not.toMatch(/pinCode|answer/);
    expect(secret.matches(typed, question)).toBe(true);
  },
);

it.each(['', '{', '{}', 'null'])('the damaged record "%s" stays locked', (stored) => {
  localStorage.setItem('objectPin', stored);
  expect([accessCode.exists(), accessCode.matches('1234'), accessCode.matches('')]).toEqual([
    true,
    false,
    false,
  ]);
});
