/*
 * Checks from tables of cases which step an order has reached with the courier, at the curbside
 * pickup and on the kitchen's time line.
 */
import { deliveryIndex, pickupIndex, timeLineIndex } from './steps';

describe('the step that an order has reached', () => {
  // An unknown courier's status falls back to step 0, and a completed order wins over a cancelled
  // courier. The store's own list lacks nearby, so ARRIVED falls back to delivering there, and the
  // later steps move down by one.
  it.each([
    // status, the courier's status, step, step with the store's own courier
    ['paid', undefined, 0, 0],
    ['ready', 'teleporting', 0, 0],
    ['ready', 'picked', 1, 1],
    ['ready', 'ARRIVED', 2, 1],
    ['ready', 'delivered', 3, 2],
    ['ready', 'completed', 4, 3],
    ['ready', 'refunded', -1, -1],
    ['completed', 'cancelled', 4, 3],
    ['cancelled', undefined, -1, -1],
    ['rejected', 'picked', -1, -1],
  ])('of a delivery that is %s and %s', (status, deliveryStatus, step, ownStep) => {
    expect(deliveryIndex({ status, deliveryStatus })).toBe(step);
    expect(deliveryIndex({ status, deliveryStatus, courier: { type: 'self' } })).toBe(ownStep);
  });

  it.each([
    ['pending', 'paid', 0],
    ['CheckedIn', 'ready', 1],
    ['picked', 'completed', 3],
    [undefined, 'paid', -1],
    ['pending', 'cancelled', -1],
  ])('of a curbside pickup that is %s, when the order is %s', (pickupStatus, status, step) => {
    expect(pickupIndex({ status, pickupStatus })).toBe(step);
  });

  // The step is the number of kitchen moves less one: ready is step 1 after scheduled, but step 0
  // without it. Four moves are more than the line has steps, which gives -1.
  it.each([
    ['pending paid', -1],
    ['pending paid scheduled', 0],
    ['paid received ready', 0],
    ['paid scheduled ready', 1],
    ['scheduled ready completed', 2],
    ['scheduled sending ready completed', -1],
    ['paid scheduled cancelled', -1],
    ['paid scheduled ready refunded', -1],
  ])('on the time line after %s', (history, step) => {
    // The last word of the history doubles as the order's present status.
    const statusHistory = history.split(' ').map((status) => ({ status }));
    const { status } = statusHistory[statusHistory.length - 1];
    expect(timeLineIndex({ status, statusHistory })).toBe(step);
  });
});
