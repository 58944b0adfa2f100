/** What decides whether one more unit of an add-on may go into the order. */
export interface AddOnFacts {
  /** The order comes to the brand's threshold without its add-ons. */
  thresholdReached: boolean;
  hasMainItem: boolean;
  inStock: boolean;
  /** Neither the item nor its group is at its maximum. */
  withinLimits: boolean;
  /** The order is at the menu's maximum of items. */
  orderFull: boolean;
}

export type AddOnRefusal = 'addOnLocked' | 'addOnAlone' | 'stock' | 'itemMax' | 'orderFull';

/** The first reason against the add-on; none when it may be added. */
export function addOnRefusal(facts: AddOnFacts): AddOnRefusal | undefined {
  if (!facts.thresholdReached) return 'addOnLocked';
  if (!facts.hasMainItem) return 'addOnAlone';
  if (!facts.inStock) return 'stock';
  if (!facts.withinLimits) return 'itemMax';
  return facts.orderFull ? 'orderFull' : undefined;
}
