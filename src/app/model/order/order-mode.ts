/**
 * How guests order. Addresses, the lists of stores and menus, saved carts and the back end spell it
 * so; an order has it as its `type`.
 */
export type OrderMode =
  // At the table whose code was scanned, on the guest's own phone ("bring your own device"). The
  // kitchen starts at once, and the table's bill is paid later.
  | 'byod'
  // In the store, paid with the order. The guest may name a table.
  | 'dinein'
  | 'takeaway'
  | 'delivery'
  // For an event: delivered, or collected at a store.
  | 'catering'
  // From a shop on the web, which has no tables and no hours.
  | 'web'
  // Whatever the store does first: the menu opens so, and then asks.
  | 'pickup'
  // Chosen ahead of a visit. The phone keeps it until the guest sits at a table.
  | 'preorder'
  // Nothing: the menu is only shown.
  | 'view'
  // At the store's own terminal.
  | 'kiosk'
  | 'prekiosk'
  // What a store lists beside them: a ticket for its queue, and that guests pay the table's bill.
  | 'queue'
  | 'checkout'
  // Orders that no menu makes: at the till, for a membership, for money in the e-wallet.
  | 'pos'
  | 'membership'
  | 'ecredit'
  // Under this name the back end keeps the times for a known table.
  | 'dineinWithSpot'
  // Not said.
  | '';

type Given = OrderMode | null | undefined;

/** Whether guests order from the table where they sit, and pay its bill later. */
export function isAtTable(mode: Given): boolean {
  return mode === 'byod';
}

/** Whether an order can name a table. */
export function hasTables(mode: Given): boolean {
  return isAtTable(mode) || mode === 'dinein';
}

/** Whether an order is sent, or kept, without a payment. */
export function isPaidLater(mode: Given): boolean {
  return isAtTable(mode) || mode === 'preorder';
}
