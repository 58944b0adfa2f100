import { prepareMenu } from '../../src/app/engine/menu/prepare-menu';
import { Data } from '../../src/app/model/data';
import type { Id } from '../../src/app/model/id';
import { Store } from '../../src/app/model/store/store';

/** Members as the back end sends them. */
type Json = Record<string, unknown>;

/**
 * A menu written as a tree, where the back end sends flat lists. Names default to ids, prices to 10.
 *
 *     const store = makeStore({
 *       currency: 'SGD',
 *       menu: { serviceCharge: 10 },
 *       items: [{ id: 'burger', price: 30, modifiers: [{ id: 'extras', items: [{ id: 'egg' }] }] }],
 *     });
 *     const { category, group, item } = placeOf(store, 'burger');
 */
export interface StoreSketch extends Json {
  /** The items of the category "c1", in its group "g1". */
  items?: ItemSketch[];
  categories?: CategorySketch[];
  unlocks?: CategorySketch[];
  gifts?: CategorySketch[];
  accessories?: CategorySketch[];
  accessories2?: CategorySketch[];
  /** Further members of the menu. */
  menu?: Json;
}

export interface CategorySketch extends Json {
  id: Id;
  /** The items of its main group, "<id>-items". */
  items?: ItemSketch[];
  /** Groups after the main one; without `items`, all of them. */
  steps?: GroupSketch[];
}

export interface GroupSketch extends Json {
  id: Id;
  items: ItemSketch[];
}

export interface ItemSketch extends Json {
  id: Id;
  /** Optional (`min` 0) unless they say otherwise. */
  modifiers?: GroupSketch[];
  steps?: GroupSketch[];
}

/** The record of store 5, always open, as the back end sends it. */
export function storeJson(sketch: StoreSketch = {}): Json {
  const {
    items,
    categories = [],
    unlocks,
    gifts,
    accessories,
    accessories2,
    menu,
    ...own
  } = sketch;
  const groups = new Map<Id, Json>();

  function addGroup({ id, items, ...members }: GroupSketch): Id {
    groups.set(id, { id, name: String(id), ...members, items: items.map(itemJson) });
    return id;
  }

  function itemJson({ id, modifiers, steps, ...members }: ItemSketch): Json {
    const mgroupIds = modifiers?.map((group) => addGroup({ modifier: true, min: 0, ...group }));
    return {
      id,
      name: String(id),
      price: 10,
      mgroupIds,
      groupIds: steps?.map(addGroup),
      ...members,
    };
  }

  function listJson(list: CategorySketch[] | undefined, defaults: Json): Json[] | undefined {
    return list?.map(({ id, items, steps = [], ...members }) => {
      const groupIds = [...(items ? [{ id: `${id}-items`, items }] : []), ...steps].map(addGroup);
      return { id, name: String(id), groupIds, ...defaults, ...members };
    });
  }

  const mains = items ? [{ id: 'c1', name: 'Mains', steps: [{ id: 'g1', items }] }] : [];
  const lists = {
    categories: listJson([...mains, ...categories], { published: true }),
    unlocks: listJson(unlocks, { type: 'unlock' }),
    gifts: listJson(gifts, {}),
    accessories: listJson(accessories, { type: 'accessory' }),
    accessories2: listJson(accessories2, { type: 'accessory2' }),
  };
  return {
    id: 5,
    name: 'Demo',
    timezone: 'GMT+8',
    currency: 'HKD',
    modes: ['byod', 'takeaway', 'dinein'],
    openings: { always: true },
    brand: { id: 1, groupId: 1 },
    pos: {},
    ...own,
    menu: { settings: { inventory: 'server' }, ...lists, groups: [...groups.values()], ...menu },
  };
}

/** The store as a model, with its menu prepared. */
export function makeStore(sketch: StoreSketch = {}): Store {
  const store = Data.toData(Store, storeJson(sketch));
  prepareMenu(store.menu!);
  return store;
}

/** Where a category of the store lists the item. Modifiers and a set's own steps are in `imap`. */
export function placeOf(store: Store, itemId: Id) {
  const place = store.menu?.rimap?.[itemId];
  if (!place) throw new Error(`No category lists the item ${itemId}.`);
  return { category: place.c, group: place.ig, item: place.i };
}

/** Opening hours that are the same on every day of the week. */
export function dailyHours(startTime: string, endTime: string, members: Json = {}) {
  const entry = { type: 'open', startTime, endTime, ...members };
  return { weekdays: Array.from({ length: 7 }, (_, weekday) => ({ weekday, ...entry })) };
}
