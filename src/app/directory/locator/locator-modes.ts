import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';

const LOCATOR_MODES: OrderMode[] = ['dinein', 'takeaway', 'pickup', 'delivery'];

/** The ways to order that the locator offers: those of the brand, else those of any of its stores. */
export function locatorModes(
  brandModes: readonly OrderMode[] | undefined,
  stores: readonly Pick<Store, 'modes'>[],
): OrderMode[] {
  const modes = brandModes?.length ? brandModes : stores.flatMap((store) => store.modes ?? []);
  return [...new Set(modes)].filter((mode) => LOCATOR_MODES.includes(mode));
}
