import { cardOf } from '../../payments/cards/tokens.ts';
import type { SavedCard } from '../../payments/records.ts';

const GATEWAYS = [
  'stripe',
  'stripeV2',
  'mpgs',
  'paymaya',
  'mayaTokenize',
  'xendit',
  'bizforest',
  'adyen',
];

/** Member 101 has a Visa card and a Mastercard at each gateway that lists cards itself. */
export const savedCards: SavedCard[] = GATEWAYS.flatMap((gateway) =>
  [cardOf('4242'), cardOf('4444', 'M')].map((card) => ({ ...card, gateway })),
).map((card, row) => ({ ...card, id: row + 1, memberId: 101, value: `tok_good_${card.last4}` }));
