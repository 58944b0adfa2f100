/*
 * Checks which lines of a cart can still be ordered in another mode, at another time or across the
 * stores of a food court, and where the stock gives out. The tests fill a cart through openBistro,
 * alter the menu, the schedule or the stock, and compare the ids that CartAvailability keeps or
 * rejects.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { Item } from '../../model/menu/item';
import { CartAvailability } from './cart-availability';

describe('what can still be had', () => {
  const availability = () => TestBed.inject(CartAvailability);
  // Names a line by its first item only, which is enough for the lines compared here.
  const idsOf = (lines: { items: { id: unknown }[] }[]) => lines.map((line) => line.items[0].id);

  it('splits the cart by mode, changing neither cart nor menu', () => {
    const { add, summary, place } = openBistro({
      items: { rice: { modes: ['takeaway'] }, tart: { suspended: true } },
    });
    ['noodles', 'rice', 'tart', 'sauce'].forEach((id) => add(id));

    const { validOrder, invalidOrderItems } = availability().checkAvailabilityOrderItemOnCart(
      Date.now(),
      'dinein',
    );
    expect(idsOf(validOrder.orderitems)).toEqual(['noodles', 'sauce']);
    expect(idsOf(invalidOrderItems)).toEqual(['rice', 'tart']);
    // With skipUnlock the tart passes although it is suspended, because unlock lines are then
    // accepted unchecked. The rice is still judged.
    expect(
      idsOf(
        availability().checkAvailabilityOrderItemOnCart(Date.now(), 'dinein', null, null, true)
          .invalidOrderItems,
      ),
    ).toEqual(['rice']);
    expect(summary()).toHaveLength(4);
    expect(place('rice').category.groups[0].parentItems).toHaveLength(5);
  });

  it.each([
    ['13:00', []],
    ['15:00', ['rice']],
  ])(
    "judges an order scheduled for %s by the store's wall clock, wherever the device is",
    (startTime, invalid) => {
      // Without an offset the text is read in the device's zone, so the hours of the rice and the
      // scheduled time share one wall clock.
      const at = (time: string) => new Date(`2040-03-05T${time}`).getTime();
      const { add, store } = openBistro({
        items: { rice: { start: at('12:00'), end: at('14:00') } },
      });
      // Shifting the scheduled time to this zone would break the first case: on a device at UTC,
      // 13:00 would become 08:00, before the rice is offered.
      store.timezone = 'GMT-5';
      add('rice');
      Object.assign(TestBed.inject(DirectoryContext).tempState, {
        asap: false,
        scheduleDate: new Date(at('00:00')),
        scheduleTime: { startTime },
      });
      expect(
        idsOf(availability().checkAvailabilityOrderItemOnCart(at(startTime)).invalidOrderItems),
      ).toEqual(invalid);
    },
  );

  it('judges each store of a food court by its own menu', () => {
    const { add, store, joinCourt } = openBistro();
    add('rice');
    joinCourt();
    add('rice');
    // Takes the group of the rice off the first store's menu only. That store's part of the order
    // stays, with no lines, while the other keeps its rice.
    delete store.menu!.gmap!['mains-items'];
    const { validOrder } = availability().checkAvailabilityOrderItemOnCart(Date.now());
    expect(validOrder.subs?.map((sub) => idsOf(sub.orderitems))).toEqual([[], ['rice']]);
  });

  it('reports the line at which the stock runs out', () => {
    const { orders, add, setStock } = openBistro();
    const first = add('rice');
    orders.addExistingOrderItem(first);
    orders.duplicateOrderItem(first);
    // Taken off the dish, which includes it.
    first.items.push(Object.assign(new Item(), { id: 'onion', quantity: 0 }));
    // Each line holds two portions of rice. The first needs 2 of the 3; the second brings the
    // running need to 4 and is the one reported, with the whole stock of 3 and not the 1 left
    // over.
    setStock({ rice: 3, onion: 0 });
    const [short, ...others] = availability().checkOutOfStockOrder(orders.order!);
    expect(short.oi).toBe(orders.order?.orderitems[1]);
    expect(short.oosItems).toMatchObject([{ item: { id: 'rice' }, stock: 3 }]);
    expect(others).toEqual([]);
  });
});
