/*
 * Pins down when an order counts as over. Now is 0, so negative times are past, and a pickup time
 * outranks the creation time.
 */
import { MINUTE } from '../../../util/time/clock-text';
import { isOver } from './awaited-order';

it.each([
  [{}, false],
  [{ create: -29 * MINUTE }, false],
  [{ create: -31 * MINUTE }, true],
  [{ create: -24 * 60 * MINUTE, pickup: 10 * MINUTE }, false],
  [{ create: -24 * 60 * MINUTE, pickup: -31 * MINUTE }, true],
  [{ create: 0, status: 'completed' }, true],
  [{ create: 0, ended: true }, true],
])('nobody waits for %o any more: %s', (order, over) => {
  expect(isOver(order, 0)).toBe(over);
});
