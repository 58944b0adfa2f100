/** The facts that the card lists for each mode, in their order. */
import type { PlacedOrder, PlacedStore } from '../../../../model/order/placed-order';
import { joined } from '../../../../model/rules/address-text';
import { localized } from '../../../../util/localized';

export interface DetailFacts {
  order: PlacedOrder;
  /** The order's store, else the one that is loaded. */
  store?: PlacedStore | null;
  court: boolean;
  /** The store serves a hotel's rooms, and an order to eat there names one in place of a table. */
  inRoom: boolean;
  language?: string;
  /** The guest's present choice is "as soon as possible". */
  isASAP: boolean;
  /** The brand's switches. */
  shows: { summary: boolean; posId: boolean; riderNote: boolean };
  deliveryAddress(): string;
}

export interface DetailRow {
  /** The name by which a layout selects the row. */
  title: string;
  label: string;
  /** A row without a value is left out. */
  value(order: PlacedOrder, facts: DetailFacts): string | number | undefined;
  when?(facts: DetailFacts): unknown;
  /** The value is a moment, or the key of a text. */
  as?: 'time' | 'key';
}

function row(
  title: string,
  label: string,
  value: DetailRow['value'],
  more?: Partial<DetailRow>,
): DetailRow {
  return { title, label: `byod.components.order-card.${label}`, value, ...more };
}

/** Rows that a brand can switch off together. */
function summary(...rows: DetailRow[]): DetailRow[] {
  return rows.map((each) => ({
    ...each,
    when: (facts) => facts.shows.summary && (!each.when || each.when(facts)),
  }));
}

const TIME = { as: 'time' } as const;
const IN_COURT = { when: ({ court }: DetailFacts) => court };
const NOT_IN_COURT = { when: ({ court }: DetailFacts) => !court };
/** Of several stalls, none may pass for the place where everything waits. The receipt names each. */
const FROM_ONE_STORE = { when: ({ order }: DetailFacts) => (order.subs?.length ?? 0) < 2 };

const storeName: DetailRow['value'] = (_, { store, language }) => localized(store, language);
const storeAddress: DetailRow['value'] = (_, { store, language }) =>
  localized(store?.location, language, 'full');

const SPOT = row('spot', 'table-no', ({ spot }) => spot);
const ROOM_OR_TABLE = [
  row('spot', 'room-no', ({ spot }) => spot, { when: ({ inRoom }) => inRoom }),
  { ...SPOT, when: ({ inRoom }: DetailFacts) => !inRoom },
];
const LOCKER = row('locker', 'locker', ({ locker }) => locker);
const PICKUP_TIME = row('pickUpTime', 'pickup-time', ({ pickup }) => pickup, TIME);
const PICKUP_POINT = row('pickupPoint', 'pickup-point', ({ pickupPoint }, { language }) =>
  localized(pickupPoint, language),
);
const POS_ID = row('backendId', 'backendId', ({ backendId }) => backendId, {
  when: ({ shows }) => shows.posId,
});
const STORE_ADDRESS = [
  row('storeAddress', 'store-address', storeAddress, NOT_IN_COURT),
  row('storeAddress', 'court-address', storeAddress, IN_COURT),
];
const CUSTOMER = [
  row('name', 'customer-name', ({ username, firstName, lastName }) => {
    return username || (firstName && joined(' ', firstName, lastName));
  }),
  row(
    'phone',
    'customer-phone',
    (order) => order.phone && joined(' ', order.countryCode, order.phone),
  ),
  row('email', 'customer-email', ({ email }) => email),
  row('note', 'note', ({ note }) => note),
];

// prettier-ignore
const ROWS: Record<string, DetailRow[] | undefined> = {
  byod: [...summary(SPOT), LOCKER],
  dinein: [
    ...summary(
      ...ROOM_OR_TABLE,
      row('referenceId', 'reference-id', ({ payRefId }) => payRefId),
      row('storeName', 'dinein-store', storeName, FROM_ONE_STORE),
      ...STORE_ADDRESS,
      PICKUP_POINT,
      ...CUSTOMER,
      POS_ID,
    ),
    LOCKER,
    PICKUP_TIME,
  ],
  takeaway: [
    ...summary(
      PICKUP_TIME,
      row('pickUpTime', 'pickup-time', () => 'byod.pages.checkout-page.asap', {
        as: 'key',
        when: ({ order, isASAP }) => !order.pickup && isASAP,
      }),
      row('storeName', 'pickup-store', storeName, FROM_ONE_STORE),
      ...STORE_ADDRESS,
      row('pickupMethod', 'pickup-method', ({ pickupMethod }) => pickupMethod && `byod.pickup-method.${pickupMethod}`, { as: 'key' }),
      row('vehicleDetailText', 'vehicle-details', ({ pickupInfo: car }) => joined(', ', car?.vehicle, car?.plate, car?.vehicleColor, car?.note)),
      PICKUP_POINT,
      ...CUSTOMER,
      row('refId', 'refId', ({ payRefId }) => payRefId),
      POS_ID,
    ),
    LOCKER,
  ],
  delivery: [
    {
      title: 'scheduledDeliveryTime',
      label: 'byod.pages.checkout-page.scheduled-delivery-order-time',
      value: (order) => order.expectedDelivery2 || order.schedule || order.expectedDelivery,
      as: 'time',
    },
    row('storeName', 'delivery-store', storeName, NOT_IN_COURT),
    row('storeName', 'court-address', storeAddress, IN_COURT),
    row('storeAddress', 'deliver-to', (_, facts) => facts.deliveryAddress()),
    row('note', 'notes-to-rider', ({ address }) => address?.note, { when: ({ shows }) => shows.riderNote }),
    row('driverName', 'driver-name', ({ driver }) => driver?.name),
    row('driverPhone', 'driver-phone', ({ driver }) => driver?.phone),
    ...CUSTOMER,
    POS_ID,
    LOCKER,
  ],
  catering: [
    row('pickupStore', 'pickup-address', ({ pickupStore }, { language }) => joined('\n', pickupStore?.name, localized(pickupStore?.location, language, 'full'))),
    row('deliveryAddress', 'delivery-address', ({ address }) => joined('\n', address?.name, address?.full)),
    { ...PICKUP_TIME, when: ({ order }) => order.pickupId },
    row('deliveryTime', 'delivery-time', (order) => order.expectedDelivery2 || order.schedule, {
      as: 'time',
      when: ({ order }) => order.address,
    }),
  ],
};

export type ShownDetail = Pick<DetailRow, 'title' | 'label' | 'as'> & { value: string | number };

/** The rows of the order's mode that have something to say. */
export function detailRows(facts: DetailFacts): ShownDetail[] {
  return (ROWS[facts.order.type ?? ''] ?? []).flatMap((each) => {
    const value = (!each.when || !!each.when(facts)) && each.value(facts.order, facts);
    return value ? { title: each.title, label: each.label, as: each.as, value } : [];
  });
}
