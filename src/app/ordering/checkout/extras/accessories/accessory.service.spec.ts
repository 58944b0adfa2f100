/*
 * Runs `AccessoryService` against a small store: counting over several lines and sets, the limit
 * on either side of its edge, and an item that goes off sale while it is in the order.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { AccessoryService } from './accessory.service';

/** A store with forks, two for an order at most, and spoons. */
function open() {
  const bistro = openBistro();
  return { ...bistro, service: TestBed.inject(AccessoryService) };
}

describe('AccessoryService', () => {
  it('counts the accessories of an order, also those that are part of a set', () => {
    const { service, add } = open();
    const [fork, lunch] = [add('fork'), add('lunch'), add('spoon')];
    // The fork's group now hangs in both lines. With two lunches that makes 1 × 1 + 1 × 2 = 3
    // forks, while the single spoon stays at 1.
    lunch.groups.push(fork.groups[0]);
    lunch.quantity = 2;
    expect([...service.getAccessoryBackendIds()]).toEqual(['F1', '7']);
    expect(service.getAccessoryQuantitiesFromOrder()).toEqual({ F1: 3, 7: 1 });
  });

  // At the maximum of 2 the quantity itself is valid and one more is not. An unknown id fails
  // validation, yet may increase: no item means no `max`, which counts as no limit.
  it.each([
    ['F1', 2, '', false],
    ['F1', 3, 'Maximum quantity is 2', false],
    [7, 99, '', true],
    ['unknown', 1, 'Accessory not found', true],
  ])('%s, %i times: "%s"; one more: %s', (backendId, quantity, errorMessage, canIncrease) => {
    const { service } = open();
    const check = service.validateAccessoryQuantity(backendId, quantity);
    expect(check).toEqual(errorMessage ? { isValid: false, errorMessage } : { isValid: true });
    expect(service.canIncreaseAccessoryQuantity(backendId, quantity)).toBe(canIncrease);
  });

  // Raising from 1 to 2 is refused because a suspended item is missing from the map of those on
  // sale. Lowering to 0 skips that check.
  it('adds none that has gone off sale, and still takes away', () => {
    const { service, add, place, summary } = open();
    add('fork');
    const { item } = place('fork');
    item.suspended = true;
    expect([service.setAccessoryQuantity(item, 2), summary()]).toEqual([false, ['1 fork']]);
    expect([service.setAccessoryQuantity(item, 0), summary()]).toEqual([true, []]);
  });
});
