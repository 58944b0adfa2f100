import { TestBed } from '@angular/core/testing';
import { bistroStore, openBistro, type BistroOptions } from '@test/records/bistro';
import type { ItemGroup } from '../../model/menu/item-group';
import { cloneDeep } from '../../util/clone-deep';
import { InventoryService } from '../menu/inventory.service';

describe('one more and one less of a line', () => {
  it.each<[string, BistroOptions, string]>([
    ['a full order', { mode: 'byod', menu: { maxItems: 2 } }, 'The limit for one order is 2.'],
    [
      'the maximum of the item',
      { settings: { checkItemMax: true }, items: { rice: { max: 2 } } },
      "That's the most you can order of this item.",
    ],
  ])('stops at %s', (_, options, message) => {
    const { cart, add, summary, toast } = openBistro(options);
    const line = add('rice');
    cart.addHandle(line);
    cart.addHandle(line);
    expect(summary()).toEqual(['2 rice']);
    expect(toast).toHaveBeenCalledExactlyOnceWith(message, expect.any(Number), 'top');
  });

  it('stops at the stock, and says how much there is', () => {
    const { cart, add, summary, alert, setStock } = openBistro();
    setStock({ rice: 1 });
    cart.addHandle(add('rice'));
    expect(summary()).toEqual(['1 rice']);
    expect(alert).toHaveBeenCalledWith('', 'Sorry, we only have 1 of rice left.');
  });

  it.each<[string, BistroOptions, string[]]>([
    ['tart', {}, ['1 tart']],
    ['rice', { items: { rice: { type: 'coupon' } } }, ['1 rice', '1 rice']],
    ['lunch', {}, ['1 lunch', '1 lunch']],
    ['lunch', { settings: { groupCombo: true } }, ['2 lunch']],
  ])('one more %s with %j gives %j', (id, options, expected) => {
    const { cart, add, summary } = openBistro(options);
    const line = add(id);
    line.combo = id === 'lunch';
    cart.addHandle(line);
    expect(summary()).toEqual(expected);
  });

  it("in a food court, changes the line in its own store's order", () => {
    const { cart, orders, add, joinCourt, summary } = openBistro();
    const rice = add('rice');
    joinCourt();
    add('noodles');

    cart.addHandle(rice);
    expect(orders.order?.total).toBe(150);
    cart.minusHandle(rice);
    cart.minusHandle(rice);
    expect([summary(), orders.order?.total]).toEqual([['1 noodles'], 60]);
    expect(orders.getStoreFromActiveManager()?.id).toBe(6);
  });

  it('removes the whole line at the minimum of its item', () => {
    const { cart, add, summary } = openBistro({
      settings: { checkItemMin: true },
      items: { rice: { min: 2 } },
    });
    const [line] = [add('rice'), add('rice'), add('rice')];
    cart.minusHandle(line);
    expect(summary()).toEqual(['2 rice']);
    cart.minusHandle(line);
    expect(summary()).toEqual([]);
  });
});

describe('choosing in the groups of a set', () => {
  function startLunch(rules: Partial<ItemGroup> = {}) {
    const bistro = openBistro();
    const { cart, store } = bistro;
    const { category, itemgroup, item } = cloneDeep(bistro.place('lunch'));
    const sides = Object.assign(item.groups[0], rules);
    cart.flatten(category, item);
    const builder = cart.createOrderItemBuilderByMainItem(store, category, itemgroup, item);
    const tap = (...ids: string[]) =>
      ids.forEach((id) => cart.add(builder, cart.itemMap[id], sides));
    const chosen = () => builder.findItems(1).map(({ id, quantity }) => `${quantity} ${id}`);
    return { ...bistro, builder, sides, tap, chosen };
  }

  it.each<[Partial<ItemGroup>, string[], string[]]>([
    [{ max: 1 }, ['soup', 'salad'], ['1 salad']],
    [{ max: 1 }, ['soup', 'soup'], []],
    [{ max: 2 }, ['soup', 'salad', 'egg'], ['1 soup', '1 salad']],
    [{ max: 2 }, ['soup', 'salad', 'soup'], ['1 salad']],
    [{ max: 0 }, ['soup', 'salad'], ['1 soup', '1 salad']],
    [{ max: 2, repeat: true }, ['soup', 'soup', 'soup'], ['2 soup']],
    [{ max: 2, repeat: true, itemCountType: 'weighting' }, ['soup', 'soup', 'soup'], ['3 soup']],
    [{ max: 3, repeat: true }, ['soup', 'soup', 'none'], ['1 none']],
    [{ max: 3 }, ['none', 'soup'], ['1 soup']],
  ])('in a group of %j, taps on %j leave %j', (rules, taps, expected) => {
    const { tap, chosen } = startLunch(rules);
    tap(...taps);
    expect(chosen()).toEqual(expected);
  });

  it('puts the placeholder back when the last choice is discarded', () => {
    const { cart, builder, sides, tap, chosen } = startLunch();
    tap('soup');
    cart.discard(builder, cart.itemMap['soup'], sides);
    expect(chosen()).toEqual(['1 none']);
  });

  it('is complete once every choice has its required modifiers', () => {
    const { cart, builder, tap } = startLunch();
    expect(cart.isAllCompletedByOiBuilder(builder)).toBe(false);
    tap('egg');
    expect(cart.isAllCompletedByOiBuilder(builder)).toBe(false);

    const [doneness] = cart.itemMap['egg'].mgroups!;
    builder.setModItem(1, doneness, doneness.items[0], 0);
    builder.build();
    expect(cart.isAllCompletedByOiBuilder(builder)).toBe(true);
  });

  it('does not remember "no modifiers" about an item that the map lacked', () => {
    const { cart, place } = openBistro();
    const { item } = place('steak');
    expect(cart.hasModifier([item], {}, true)).toBe(false);
    expect(cart.hasModifier([item], { steak: item }, true)).toBe(true);
  });

  it('reopens a line with its choices, leaving the menu whole', () => {
    const { cart, store, builder, sides, tap, setStock } = startLunch();
    tap('salad');
    setStock({ soup: -1000 });

    const reopened = cart.createOrderItemBuilderByOrderItem(store, builder.build()!);
    expect(cart.has(reopened, cart.itemMap['salad'], sides)).toBe(true);
    expect(cart.itemMap['soup']).toBeUndefined();
    expect(store.menu!.gmap!['sides']?.items).toHaveLength(4);
  });
});

it('counts an item as sold out with its required modifiers, until new stock is announced', () => {
  const { cart, place, setStock, context, store } = openBistro();
  const { item, category } = place('steak');
  setStock({ rare: 0, well: 0 });
  expect(cart.isSoldout(item, category)).toBe(true);

  setStock({ rare: 3 });
  context.setMenu(store, true);
  expect(cart.isSoldout(item, category)).toBe(true);

  TestBed.inject(InventoryService).invChange$.next({ rare: 3 });
  context.setMenu(store, true);
  expect(cart.isSoldout(item, category)).toBe(false);
});

it('does not take what it remembers of one item for another, or for that of another store', () => {
  const { cart, orders, place } = openBistro({
    items: { rice: { backendId: 112, inventory: 0 }, noodles: { backendId: 11 } },
  });
  const { category, item: noodles } = place('noodles');
  category.backendId = 2;
  expect([cart.isSoldout(place('rice').item), cart.isSoldout(noodles, category)]).toEqual([
    true,
    false,
  ]);
  expect(cart.isRequiredModifier(noodles)).toBe(false);

  const items = { rice: { backendId: 112 }, noodles: { backendId: 21, mgroupIds: ['doneness'] } };
  const branch = bistroStore({ items }, 6);
  cart.orderContext.setMenu(branch);
  orders.createOrder(branch, 'takeaway');
  expect(cart.isSoldout(place('rice', branch).item)).toBe(false);
  expect(cart.isRequiredModifier(place('noodles', branch).item)).toBe(true);
});
