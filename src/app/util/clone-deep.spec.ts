/*
 * Checks that a deep copy mirrors the shape of its source: classes, sharing and cycles, at a small
 * and a very large size.
 */
import { cloneDeep } from './clone-deep';

class Link {
  next?: Link;
  constructor(readonly item: object) {}
}

describe('cloneDeep', () => {
  it.each([
    ['an order', 2],
    ['a chain too long for recursion', 20_000],
  ])('keeps classes, shared records and cycles in %s', (_, length) => {
    const item = { name: 'Tea', since: new Date(5) };
    const links = Array.from({ length }, () => new Link(item));
    // The modulo links the last back to the first, closing a ring that the copy must close among
    // its own links.
    links.forEach((link, index) => (link.next = links[(index + 1) % length]));

    const copy = cloneDeep(links);

    expect(copy[1] instanceof Link).toBe(true);
    expect(copy[0].item).toEqual(item);
    expect(copy[0].item).not.toBe(item);
    expect(copy[0].item).toBe(copy[1].item);
    expect(copy[length - 1].next === copy[0]).toBe(true);
  });
});
