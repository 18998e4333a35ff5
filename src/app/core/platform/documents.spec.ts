import { safeFileName } from './documents';

it.each([
  ['Pase médico.pdf', 'Pase médico.pdf'],
  ['a\n/../..\\pase.pdf', 'pase.pdf'],
  ['pa\u0000se\r\n.pdf', 'pase.pdf'],
])('a document named %j is kept as %j', (name, kept) => expect(safeFileName(name)).toBe(kept));
