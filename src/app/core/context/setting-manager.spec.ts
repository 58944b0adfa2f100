import { TestBed } from '@angular/core/testing';
import { publishDocument, setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { SettingManager } from './setting-manager';

describe('SettingManager', () => {
  const store = makeStore({
    pos: { tables: 12 },
    menu: { settings: { inputSeats: true }, config: { tip: 20 } },
  });
  let settings: SettingManager;

  beforeEach(() => {
    setUpApp({ settings: { tip: 10, zero: 0, off: false, empty: '', none: null, a: { b: 1 } } });
    settings = TestBed.inject(SettingManager);
  });

  it.each([
    ['basic.tip', 10],
    ['a.b', 1],
    ['brand.name', 'Demo'],
    ['zero', 0],
    ['off', false],
    ['empty', ''],
    ['none', 'default'],
    ['none.deeper', 'default'],
    ['menu.inputSeats', 'default'],
  ])('reads %s as %j', (path, value) => {
    expect(settings.get<unknown>(path, 'default')).toBe(value);
  });

  it("lays a store's menu over the brand's settings until the next document", () => {
    const read = () => ['tip', 'menu.inputSeats', 'pos.tables'].map((path) => settings.get(path));

    settings.setStoreMenu(store);
    expect(read()).toEqual([20, true, 12]);
    publishDocument({ settings: { tip: 15 } });
    expect(read()).toEqual([15, undefined, undefined]);
  });

  it('remembers its last answer until the next click', () => {
    settings.get('tip', 0);
    settings.setStoreMenu(store);
    expect(settings.get('tip', 0)).toBe(10);
    document.body.click();
    expect(settings.get('tip', 0)).toBe(20);
  });
});
