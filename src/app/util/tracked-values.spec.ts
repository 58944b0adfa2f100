/*
 * Pins the limits on depth, width and text length with small generated values. The helpers build
 * inputs and expected results alike, so a limit shows as the difference between two calls.
 */
import { sanitizeValue } from './tracked-values';

const list = <T>(length: number, make: (index: number) => T) =>
  Array.from({ length }, (_, i) => make(i));
/**
 * The innermost value sits at level `depth`. At 5 a record is dropped and leaves its parent empty,
 * which equals `nested(4, {})`; a number is returned before the depth is checked.
 */
const nested = (depth: number, value: unknown): unknown =>
  depth ? { a: nested(depth - 1, value) } : value;
const members = (count: number) => Object.fromEntries(list(count, (i) => [`m${i}`, i]));
const item = (i: number) => ({ item_id: i, note: 'x' });

describe('sanitizeValue', () => {
  const [callback, date] = [() => 1, new Date(0)];
  // The member must be enumerable, or `Object.keys` would skip it and the getter would never
  // throw.
  const unreadable = Object.defineProperty({ ok: 1 }, 'bad', {
    enumerable: true,
    get: () => {
      throw new Error('no');
    },
  });

  it.each<[string, unknown, unknown]>([
    ['cuts a long text', 'x'.repeat(501), 'x'.repeat(500)],
    [
      'keeps plain values, callbacks and dates',
      [null, 0, false, callback, date],
      [null, 0, false, callback, date],
    ],
    ['drops what JSON cannot hold', [undefined, Symbol(), BigInt(1)], []],
    ['drops parts of the page', { node: document.body, document, window }, {}],
    ['drops a record five levels down', nested(5, {}), nested(4, {})],
    ['keeps a number five levels down', nested(5, 7), nested(5, 7)],
    ['keeps 50 members', members(60), members(50)],
    [
      'counts dropped elements towards the 50',
      [undefined, ...list(60, (i) => i)],
      list(49, (i) => i),
    ],
    ['leaves ten items whole', list(10, item), list(10, item)],
    ['reduces eleven items to the item fields', list(11, item), list(11, (i) => ({ item_id: i }))],
    ['keeps 200 items', list(250, item), list(200, (i) => ({ item_id: i }))],
    ['leaves out a member that cannot be read', unreadable, { ok: 1 }],
  ])('%s', (_, value, expected) => {
    // The strict comparison also fails on a member that is kept with the value `undefined`.
    expect(sanitizeValue(value)).toStrictEqual(expected);
  });
});
