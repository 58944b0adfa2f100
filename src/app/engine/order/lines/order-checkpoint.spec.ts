/*
 * Checks on a simulated bistro that a checkpoint brings an order's lines, total and `uuid` back,
 * and that it serves only once and only for the order it was saved from.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { OrderCheckpoint } from './order-checkpoint';

describe('OrderCheckpoint', () => {
  it.each([
    ['store', false],
    ['food court', true],
  ])("goes back once, to the same order of a %s's guest", (_, inCourt) => {
    const { store, orders, add, joinCourt, summary } = openBistro();
    const checkpoint = TestBed.inject(OrderCheckpoint);
    if (inCourt) joinCourt();
    add('rice');
    orders.switchManager(store.id);
    const tea = add('tea');
    const before = [summary(), orders.order?.total, orders.order?.uuid];

    checkpoint.saveOrderCheckpoint();
    // The edits touch two places, so a restore has to undo a removed line and also one added after
    // the switch.
    orders.minusOrderItem(tea);
    orders.switchManager(6);
    add('steak');
    checkpoint.restoreLastOrderCheckpoint();
    expect([summary(), orders.order?.total, orders.order?.uuid]).toEqual(before);

    // The first restore used the record up, so this one returns early; a second rebuild would
    // bring the saved `uuid` back.
    add('steak');
    const { uuid } = orders.order!;
    checkpoint.restoreLastOrderCheckpoint();
    expect(orders.order?.uuid).toBe(uuid);
  });

  it('is gone once the guest has confirmed the changes, or begun another order', () => {
    const { store, orders, add, summary } = openBistro();
    const checkpoint = TestBed.inject(OrderCheckpoint);
    checkpoint.saveOrderCheckpoint();
    add('rice');
    checkpoint.clearOrderCheckpoint();
    checkpoint.restoreLastOrderCheckpoint();
    expect(summary()).toEqual(['1 rice']);

    checkpoint.saveOrderCheckpoint();
    // Records are keyed by the order object, so the new order finds none.
    orders.createOrder(store, 'takeaway');
    checkpoint.restoreLastOrderCheckpoint();
    expect(summary()).toEqual([]);
  });
});
