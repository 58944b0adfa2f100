/*
 * Puts one lunch set, whose parts can all be had from 12:00 to 14:00, before both the tile's stock
 * check and the cart's completion check, and expects opposite answers from them: at 13:00 it can
 * be completed, at 15:00 it is sold out.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MenuManager } from '../../../engine/menu/menu-manager';
import { ItemStockService } from './item-stock.service';

it.each([
  ['13:00', false],
  ['15:00', true],
])(
  "for an order at %s by the store's clock, the tile and the dialogs call a lunch set sold out: %s",
  (startTime, isOut) => {
    const at = (time: string) => new Date(`2040-03-05T${time}`).getTime();
    const hours = { start: at('12:00'), end: at('14:00') };
    const { store, cart, place } = openBistro({
      items: { soup: hours, salad: hours, egg: hours, none: hours },
    });
    store.timezone = 'GMT-5';
    TestBed.inject(DirectoryContext).state = {
      asap: false,
      scheduleDate: new Date(at('00:00')),
      scheduleTime: { startTime },
    };
    const { item, category } = place('lunch');
    // No item is marked sold out, so the hours alone decide.
    expect(TestBed.inject(ItemStockService).isAllSoldout(item, category, () => false)).toBe(isOut);
    // Keeps the cart from leaning on answers left by the first question.
    TestBed.inject(MenuManager).clearAvailableMap();
    expect(cart.canComplete(store, category, item)).toBe(!isOut);
  },
);
