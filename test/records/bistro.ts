/*
 * Describes a small fixed store and starts the order engine on it, with navigation and dialogs
 * replaced by recorders. The store is written as a sketch, turned to JSON and then into model
 * objects, which go into the order context before an order is created from them. Whatever the
 * engine then opens, closes or announces lands in lists and spies, and a test replies by calling
 * the callback of the recorded input. Turning the store into a food court adds a second store
 * built from the same options.
 */
import { TestBed } from '@angular/core/testing';
import { OrderContext } from '../../src/app/core/context/order/order-context';
import { CartService } from '../../src/app/engine/cart/cart.service';
import { LineUnits } from '../../src/app/engine/cart/line-units';
import { linesOf } from '../../src/app/engine/cart/order-lines';
import { InventoryManager } from '../../src/app/engine/menu/inventory-manager';
import { OrderManager } from '../../src/app/engine/order/order-manager';
import { Data } from '../../src/app/model/data';
import type { Id } from '../../src/app/model/id';
import { Offer } from '../../src/app/model/order/offer';
import type { OrderMode } from '../../src/app/model/order/order-mode';
import { Court } from '../../src/app/model/store/court';
import { Store } from '../../src/app/model/store/store';
import type { AuxExtras, AuxInput } from '../../src/app/platform/navigation/history/aux-profile';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import { setUpApp, type AppOptions } from '../pages/app';
import { type ItemSketch, storeJson, type StoreSketch } from './store';

export interface BistroOptions extends AppOptions {
  mode?: string;
  /** Members laid over the menu. */
  menu?: object;
  /** Members laid over the items, by id. */
  items?: Record<string, object>;
}

/** A store with one of each thing that a cart deals with. */
export function bistroStore({ menu, items = {} }: BistroOptions = {}, id = 5): Store {
  // The overrides come last and apply wherever the id occurs, nested items included. With items {
  // egg: { price: 8 } } the egg costs 8 and keeps its doneness group. The merge is shallow, so an
  // override of modifiers replaces the whole list.
  const item = (name: string, price: number, more?: object): ItemSketch => ({
    id: name,
    price,
    ...more,
    ...items[name],
  });
  // Exactly one choice is required. The same group hangs under both the steak and the egg, so the
  // ids "rare" and "well" occur below two different parents.
  const doneness = { id: 'doneness', min: 1, max: 1, items: [item('rare', 0), item('well', 0)] };
  // The choices of the lunch's single step. The egg brings modifiers of its own, which puts a
  // choice two levels below the lunch.
  const sides = [
    item('soup', 0),
    item('salad', 0),
    item('egg', 5, { modifiers: [doneness] }),
    item('none', 0, { marker: 'invisible' }),
  ];
  // Both teas name "tea" as their parent, so the first is its own parent and "small tea" is a
  // variant beside it.
  const mains = [
    item('noodles', 60),
    item('rice', 45),
    item('steak', 90, { modifiers: [doneness] }),
    item('lunch', 70, { steps: [{ id: 'sides', items: sides }] }),
    item('tea', 20, { parentId: 'tea' }),
    item('small tea', 15, { parentId: 'tea' }),
  ];
  const extras = { id: 'extras-items', max: 0, items: [item('sauce', 15), item('pickle', 5)] };
  // One back-end id is a string and the other a number, so that code comparing them meets both
  // types.
  const cutlery = [
    item('fork', 0, { backendId: 'F1', max: 2 }),
    item('spoon', 0, { backendId: 7 }),
  ];
  const sketch: StoreSketch = {
    id,
    categories: [{ id: 'mains', type: 'normal', items: mains }],
    accessories: [{ id: 'cutlery', items: cutlery }],
    accessories2: [{ id: 'extras', steps: [extras] }],
    unlocks: [
      { id: 'cakes', items: [item('tart', 12), item('pie', 14)] },
      { id: 'drinks', items: [item('cola', 8)] },
    ],
    menu: { ...menu },
  };
  // The sketch is built anew on each call, so two stores made from the same options are separate
  // object trees.
  return Data.toData(Store, storeJson(sketch));
}

/** A member's offer whose reward gives the discount. */
export function voucher(id: Id, discountId: Id): Offer {
  return Data.toData(Offer, { id, reward: { type: 'itemVoucher', discountId } });
}

/** The real engine with an empty order at the bistro. Dialogs are recorded instead of shown. */
export function openBistro(options: BistroOptions = {}) {
  // The mode is not checked against the known modes; the cast accepts whatever string a test
  // gives.
  const mode = (options.mode ?? 'takeaway') as OrderMode;
  // Has to come before the first inject, because TestBed cannot be configured any more once it has
  // created an instance.
  setUpApp(options);
  const context = TestBed.inject(OrderContext);
  const orders = TestBed.inject(OrderManager);
  const cart = TestBed.inject(CartService);
  const store = bistroStore(options);
  context.setMenu(store);
  Object.assign(context, { storeId: store.id, mode });
  orders.createOrder(store, mode);

  const routing = TestBed.inject(RoutingService);
  const opened: { route: string; input: AuxInput; extras?: AuxExtras }[] = [];
  const closed: string[] = [];
  // Nothing is navigated: the call is noted and resolves to true, as a successful navigation does.
  // The input is copied, so a caller that later reassigns its members does not change the record;
  // the callback is carried over.
  for (const open of ['navigateModal', 'navigateBottomPopup'] as const) {
    vi.spyOn(routing, open).mockImplementation((route, input, extras) => {
      opened.push({ route, input: { ...input }, extras });
      return Promise.resolve(true);
    });
  }
  // The three ways to close share one list, so a test can check both which was used and in what
  // order.
  vi.spyOn(routing, 'navigateCloseModal').mockImplementation(() => void closed.push('one'));
  vi.spyOn(routing, 'navigateCloseModalTo').mockImplementation(() => void closed.push('to first'));
  vi.spyOn(routing, 'navigateCloseAllModal').mockImplementation(() => void closed.push('all'));

  const dialogs = TestBed.inject(DialogService);
  const toast = vi.spyOn(dialogs, 'showToast').mockReturnValue();
  const alert = vi.spyOn(dialogs, 'showAlert').mockReturnValue(undefined);

  /** An item with its category and group. */
  const place = (itemId: Id, at = store) => {
    // Finds all three in one entry of the menu's map by item id. An unknown id throws here.
    // Without a second argument the search stays in the first store, even after the court has
    // turned to the twin.
    const { c: category, ig: itemgroup, i: item } = at.menu!.rimap![itemId]!;
    return { category, itemgroup, item };
  };

  // The answer helper leaves the dialog in the opened list, so a second answer reaches the same
  // callback again. It throws when nothing has been opened or the last input has no callback.
  return {
    store,
    context,
    orders,
    cart,
    units: TestBed.inject(LineUnits),
    opened,
    closed,
    toast,
    alert,
    place,
    /** Answers the dialog that was opened last. */
    answer: (result: object = {}) => opened.at(-1)!.input.callback!(result),
    /** Puts one unit into the active store's order, and answers its line. */
    add(itemId: Id, manager = orders) {
      // Looks the item up in the store that the manager holds active, so that in a court the line
      // is made from that store's own objects and not from its twin's.
      const { category, itemgroup, item } = place(itemId, manager.getStoreFromActiveManager());
      return manager.addSingleItem(category, itemgroup, item)!;
    },
    /** The cart as "2 noodles", "1 rice". */
    summary: () => linesOf(orders.order).map((line) => `${line.quantity} ${line.items[0].id}`),
    setStock: (stock: Record<string, number>) => TestBed.inject(InventoryManager).set(stock, 1),
    /** Makes the bistro one store of a food court, and turns to its twin, store 6. */
    joinCourt(discounts: object[] = []) {
      // The twin has the same menu and the same item ids under store id 6, so only the store tells
      // their lines apart.
      const twin = bistroStore(options, 6);
      const court = Data.toData(Court, { id: 3, discounts });
      context.setMenu(twin);
      // Moves the context to the twin before any court order is made. The loop then takes the twin
      // last, so the order created last belongs to the store that the context names.
      Object.assign(context, { court, courtId: court.id, storeId: twin.id });
      for (const member of [store, twin]) orders.createSwitchCourtOrder(court, member, mode);
    },
  };
}
