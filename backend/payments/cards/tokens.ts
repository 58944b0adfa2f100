/** A token tells the outcome and the last four digits of its card, such as "tok_declined_0002". */
import { Refusal } from '../../area.ts';
import type { World } from '../../world.ts';
import type { Charge, SavedCard } from '../records.ts';

export const DECLINED = 'Your card was declined.';

export interface Token {
  value: string;
  outcome: 'good' | 'declined' | 'secure';
  last4: string;
}

/** Any other card pays. The scripts of `stand-ins/cards/` know the same two. */
const OUTCOMES: Partial<Record<string, Token['outcome']>> = {
  '4000000000000002': 'declined',
  '4000000000003220': 'secure',
};

export const tokenOf = (number: string): string =>
  `tok_${OUTCOMES[number] ?? 'good'}_${number.slice(-4)}`;

/** Finds the token in a text, or in whatever a wallet has wrapped around it. */
export function readToken(carrier: unknown): Token {
  const found = /tok_(good|declined|secure)_(\d{4})/.exec(JSON.stringify(carrier ?? ''));
  if (!found) throw new Refusal(406, 'UNKNOWN_CARD', 'We could not read this card.');
  return { value: found[0], outcome: found[1] as Token['outcome'], last4: found[2] };
}

/** Only the buyer's own cards count. */
export function savedCard(world: World, { order }: Charge, id: unknown): SavedCard | undefined {
  const memberId = world.saleOf(order).buyer?.id;
  return world.payments.cards.find((card) => card.memberId === memberId && card.id === id);
}

export function saveCard(world: World, { order }: Charge, gateway: string, token: Token): void {
  const { buyer } = world.saleOf(order);
  if (!buyer) return;
  const { cards } = world.payments;
  const id = Math.max(0, ...cards.map((card) => card.id)) + 1;
  cards.push({ ...cardOf(token.last4), id, memberId: buyer.id, gateway, value: token.value });
}

/** What a list shows of a card. */
export const cardOf = (last4: string, brand = 'V') => ({
  brand,
  last4,
  expireMonth: '12',
  expireYear: '2030',
});
