import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { localized, textOf } from '../../../util/localized';

/** Where the order is picked up, eaten or brought. */
export interface Place {
  /** The key of the label. */
  title: string;
  name: string;
  address: string;
  phone?: string;
  /** The guest can go and pick another mode or store. */
  changeable?: boolean;
}

export interface PlaceFacts {
  mode?: OrderMode | null;
  store?: Partial<Store> | null;
  court?: object | null;
  /** Where a catering order goes: to the store that hands it over, or to an address. */
  catering: { delivered: boolean; store?: Partial<Store> | null; address?: DeliveryAddress | null };
  language?: string | null;
}

const PICKUP_AT = 'byod.pages.checkout-page.pickup-at';
export const DELIVER_TO = 'byod.pages.checkout-page.delivery-card-subtitle';

/** The place of every mode that has one, but for a delivery, which has a section of its own. */
export function placeOf({ mode, store, court, catering, language }: PlaceFacts): Place | undefined {
  const at = (title: string, shop?: Partial<Store> | null, named?: object | null): Place => ({
    title,
    name: localized(named ?? shop, language),
    address: localized(shop?.location, language, 'full'),
    phone: shop?.phone,
  });

  if (mode === 'catering') {
    if (!catering.delivered) return at(PICKUP_AT, catering.store);
    const { address } = catering;
    const name = textOf(address, 'name') || textOf(address, 'street');
    return { title: DELIVER_TO, name, address: address?.full ?? '', phone: store?.location?.phone };
  }
  if (!store?.location) return undefined;
  switch (mode) {
    case 'takeaway':
      return { ...at(PICKUP_AT, store, court), changeable: true };
    case 'dinein':
      return at('byod.pages.checkout-page.dinein-at', store, court);
    case 'preorder':
      return {
        ...at('byod.pages.checkout-page.preorder-at', store),
        address: store.location.full ?? '',
      };
    default:
      return undefined;
  }
}
