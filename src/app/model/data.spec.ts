/*
 * Checks how plain records become models and how the shared helpers of Data treat them. The first
 * tests send records through toData and look at classes, defaults and protected members; the later
 * ones read pictures and texts from built items, or pass plain objects and lists to the static
 * helpers.
 */
import { BUILD_SETTINGS } from '../util/build-settings';
import { Data } from './data';
import { Category } from './menu/category';
import { Item } from './menu/item';
import { ItemGroup } from './menu/item-group';
import { Store } from './store/store';

describe('Data', () => {
  it('builds a store down to its modifiers, and the stores inside it', () => {
    const item = { id: 'i', published: null, spice: 3, mgroups: [{ items: [{ id: 'm' }] }] };
    const store = Data.toData(Store, {
      brand: { stores: [{ id: 6 }] },
      menu: { groups: [{ items: [item] }], stores: [{ id: 7 }], badges: {}, create: 1 },
    });

    const built = store.menu!.groups![0].items[0];
    // The null for published is skipped and inventory was not sent, so both show the defaults of
    // the class, while the sent spice is kept.
    expect(built).toMatchObject({ class: 'Item', published: true, inventory: -1, spice: 3 });
    expect(built.mgroups![0]).toBeInstanceOf(ItemGroup);
    expect(built.mgroups![0].items[0]).toBeInstanceOf(Item);
    expect(store.brand!.stores![0]).toBeInstanceOf(Store);
    expect(store.menu!.stores![0]).toBeInstanceOf(Store);
    expect(store.menu!.badges).toEqual([]);
    // Read as a timestamp, 1 would fall around the start of 1970, not in the current year.
    expect(store.menu!.create!.getFullYear()).toBe(new Date().getFullYear());
  });

  it('lets no sent member replace a method, an accessor or the class', () => {
    // This has to be JSON text: JSON.parse makes "__proto__" an own member that toData meets among
    // the keys, whereas an object literal would set the prototype.
    const sent = '{"name":"Tea","prefix":"1. ","displayName":"x","clone":1,"__proto__":{"a":1}}';
    const category = Data.toData(Category, JSON.parse(sent));

    expect(category).toBeInstanceOf(Category);
    expect(category.clone(Category).displayName).toBe('1. Tea');
  });

  const userHost = `https://lh3.${BUILD_SETTINGS.userContentImageHost}/a`;
  const ownHost = `https://${BUILD_SETTINGS.contentImageHosts[0]}/a`;
  // The width loses its fraction, a width of 0 leaves the address as it is, and http turns into
  // https except for localhost.
  it.each([
    [userHost, 300.7, true, `${userHost}=s300-c`],
    [userHost, 0, true, userHost],
    [ownHost, 300, false, `${ownHost}?x-oss-process=image/resize,w_300`],
    [ownHost, 300, true, `${ownHost}?x-oss-process=image/resize,m_fill,w_300`],
    ['http://other.example/a', 300, false, 'https://other.example/a'],
    ['http://localhost/a', 300, false, 'http://localhost/a'],
    ['', 300, false, undefined],
  ])('addresses the picture %s at width %d, cropped: %s', (url, width, crop, expected) => {
    const item = Data.toData(Item, { images: { default: { url } } });
    expect(item.getImage('default', width, crop)).toBe(expected);
  });

  it('looks a text up in the language of the user, else takes the plain one', () => {
    globalThis.tessaly = { context: { userLang: 'zh' } };
    const item = Data.toData(Item, { name: 'Tea', name_zh: '茶', desc: 'Hot', desc_zh: '' });
    expect([item.name18n, item.lookup('desc')]).toEqual(['茶', 'Hot']);
  });

  it('keeps scratch members out of JSON, and can drop them', () => {
    const record = { a: 1, _b: 2, c: { _d: 3, e: 4 } };
    expect(JSON.stringify(record, Data.JsonReplacer)).toBe('{"a":1,"c":{"e":4}}');
    // Unlike the replacer, clearCache goes through the top level only, so the nested _d stays in
    // c.
    Data.clearCache(record);
    expect(Object.keys(record)).toEqual(['a', 'c']);
  });

  it('replaces by id, number or text, and never without one', () => {
    const list: { id?: string | number; fresh?: boolean }[] = [{}, { id: 7 }];
    // Without the check for an id, the undefined ids would match and the first element would be
    // overwritten.
    Data.replace(list, { fresh: true });
    Data.replace(list, { id: '7', fresh: true });
    expect(list).toEqual([{}, { id: '7', fresh: true }]);
  });
});
