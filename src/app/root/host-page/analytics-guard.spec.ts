/*
 * Checks the two functions that `installAnalyticsGuard` replaces, the data layer's `push` and the
 * local storage's `setItem`. The tests build a new fake page, act through the replaced function,
 * and look at what reached the array or the map behind it. Texts and lists are generated to
 * length, so that a case reaches a chosen step of the trimming.
 */
import { installAnalyticsGuard } from './analytics-guard';

function guardedPage() {
  // Declared in here to give each page its own prototype, on which the guard replaces `setItem`.
  // With a shared class, a second page would find the function marked already, and its storage
  // would go unguarded.
  class PageStorage {
    items = new Map<string, string>();
    setItem(key: string, value: string) {
      this.items.set(key, value);
    }
  }
  const page = {
    dataLayer: [] as unknown[],
    localStorage: new PageStorage(),
    sessionStorage: new PageStorage(),
  };
  installAnalyticsGuard(page);
  return page;
}

function pushed(value: unknown): unknown {
  const { dataLayer } = guardedPage();
  dataLayer.push(value);
  return dataLayer[0];
}

const text = (length: number) => 'x'.repeat(length);
const items = (length: number, size: number) =>
  Array.from({ length }, (_, i) => ({
    item_id: i,
    item_name: text(size),
    item_brand: text(size),
    coupon: text(size),
    addon1: text(size),
  }));

describe('the guarded push', () => {
  it.each([
    { count: 120, size: 1, kept: 120, told: undefined },
    { count: 250, size: 1, kept: 200, told: 250 },
    { count: 150, size: 50, kept: 100, told: 150 },
    { count: 150, size: 200, kept: 20, told: 150 },
    { count: 20, size: 500, kept: 0, told: 20 },
  ])('keeps $kept of $count items with texts of $size', ({ count, size, kept, told }) => {
    expect(pushed({ ecommerce: { items: items(count, size) } })).toEqual({
      ecommerce: kept ? { items: items(kept, size) } : {},
      items_count: told,
    });
  });

  it('keeps only plain members of a record that stays too long', () => {
    // Only the `ecommerce` list is cut. The other one still holds 20 × 4 × 500 = 40,000
    // characters, so both objects go, while the count stays that of the `ecommerce` list.
    const record = {
      event: 'purchase',
      ecommerce: { items: items(250, 1) },
      items: items(20, 500),
    };
    expect(pushed(record)).toEqual({ event: 'purchase', items_count: 250 });
  });

  it("passes the tag manager's own records untouched", () => {
    const click = { event: 'gtm.click', 'gtm.element': document.body };
    expect(pushed(click)).toBe(click);
  });

  it('keeps a command an argument list, with every argument in its position', () => {
    const command = (function (..._values: unknown[]) {
      // eslint-disable-next-line prefer-rest-params -- as `gtag` pushes it
      return arguments;
    })('event', document, { name: text(501) });
    const result = pushed(command);
    expect(Object.prototype.toString.call(result)).toBe('[object Arguments]');
    expect([...(result as IArguments)]).toEqual(['event', undefined, { name: text(500) }]);
  });

  it('pushes a value that cannot be cleaned as it is', () => {
    const hostile = {
      get nodeType() {
        throw new Error('no');
      },
    };
    // Compared beforehand, so that the matcher gets a mere boolean and cannot trip over the
    // throwing getter.
    expect(pushed(hostile) === hostile).toBe(true);
  });

  it('is installed once', () => {
    const page = guardedPage();
    const { push } = page.dataLayer;
    installAnalyticsGuard(page);
    // This page object lacks the flag that stopped the call above; here the mark on `push` itself
    // prevents a second wrapping.
    installAnalyticsGuard({ dataLayer: page.dataLayer });
    expect(page.dataLayer.push).toBe(push);
  });
});

describe('the guarded write', () => {
  const KEY = '_dataLayerHistory';
  const json = JSON.stringify;
  const entries = (length: number, size: number) =>
    Array.from({ length }, (_, i) => i + text(size));
  const huge = text(200_000);

  // The limit is 131,072 characters. Forty entries of 5,000 exceed it and the last ten fit; ten of
  // 20,000 do not, so the history is emptied. Next, members of the model that are objects go, such
  // as `[huge]`. A plain `huge` survives that filter, so nothing is written and the map answers
  // undefined.
  it.each([
    [
      'keeps the last ten entries',
      json({ history: entries(40, 5000) }),
      json({ history: entries(40, 5000).slice(30) }),
    ],
    [
      'then none',
      json({ history: entries(10, 20_000), model: { a: {} } }),
      json({ history: [], model: { a: {} } }),
    ],
    [
      'then only the plain model',
      json({ history: [], model: { a: [huge], b: 1 } }),
      json({ history: [], model: { b: 1 } }),
    ],
    ['then writes nothing', json({ history: [], model: { a: huge } }), undefined],
    ['writes nothing without a history list', json({ huge }), undefined],
    ['writes a text that is not JSON unchanged', huge, huge],
  ])('%s', (_, value, expected) => {
    const { localStorage } = guardedPage();
    localStorage.setItem(KEY, value);
    expect(localStorage.items.get(KEY)).toBe(expected);
  });

  it('leaves other keys and the session storage alone', () => {
    const { localStorage, sessionStorage } = guardedPage();
    const value = json({ history: [huge] });
    localStorage.setItem('menu', value);
    // Both storages share the replaced `setItem`, so only its check of `this` spares this one.
    sessionStorage.setItem(KEY, value);
    expect([localStorage.items.get('menu'), sessionStorage.items.get(KEY)]).toEqual([value, value]);
  });
});
