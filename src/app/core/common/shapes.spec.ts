import { fields, flag, id, list, maybe, numeric, read, Shape, text, tryRead } from './shapes';

const Row = fields({ key: id, name: text, on: flag, tags: list(id), note: maybe(text) });
const empty = { key: '1', name: '', on: false, tags: [] };

describe('shapes', () => {
  it.each<[string, Shape, unknown, unknown]>([
    ['a number as a text', text, 27, '27'],
    ['a text as a number', numeric, ' 2.5', 2.5],
    ['"false" as false', flag, 'false', false],
    ['"" as no rows', list(Row), '', []],
    ['null as no rows', list(Row), null, []],
    ['missing fields as empty', Row, { key: 1 }, empty],
    ['odd fields as empty', Row, { key: 1, name: {}, on: null, tags: 7 }, empty],
    ['unknown fields as they are', Row, { key: 1, more: [0] }, { ...empty, more: [0] }],
    ['null in a maybe', Row, { key: 1, note: null }, { ...empty, note: null }],
    ['"" in a maybe', Row, { key: 1, note: '' }, { ...empty, note: '' }],
    ['an odd maybe as null', Row, { key: 1, note: [] }, { ...empty, note: null }],
    ['the good rows', list(Row), [null, { key: '' }, { key: 1 }, 'x', {}], [empty]],
  ])('reads %s', (_, shape, value, expected) => {
    expect(read(shape, value)).toStrictEqual(expected);
  });

  it.each<[string, Shape, unknown]>([
    ['a record as a list', list(Row), { key: 1 }],
    ['a list as a record', fields({ name: text }), []],
    ['a record as a text', text, {}],
    ['a text as a record that may be null', maybe(Row), 'error'],
    ['"" as a number', numeric, ''],
  ])('does not read %s', (_, shape, value) => {
    expect(() => read(shape, value)).toThrow();
    expect(tryRead(shape, value)).toBeNull();
  });
});
