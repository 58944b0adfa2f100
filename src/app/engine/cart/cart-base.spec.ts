import { TestBed } from '@angular/core/testing';
import { bistroStore, openBistro } from '@test/records/bistro';
import { InventoryService } from '../menu/inventory.service';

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
