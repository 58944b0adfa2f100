import type { PlacedOrder } from './placed-order';

const WITH_THE_KITCHEN = ['scheduled', 'sending', 'received', 'ready', 'completed'];

/** The order stands: it is paid, or will be in person or with the table's bill. */
export function isTaken({ paid, status = '' }: Pick<PlacedOrder, 'paid' | 'status'>): boolean {
  return !!paid || WITH_THE_KITCHEN.includes(status);
}
