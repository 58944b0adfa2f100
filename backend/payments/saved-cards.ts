import type { Context } from 'hono';
import { answer, type Area, idOf, memberOf, Refusal } from '../area.ts';
import type { SavedCard } from './records.ts';

/** Whether two providers' tokens stand for one card of a member. */
const isSameCard = (one: SavedCard, other: SavedCard) =>
  one === other ||
  (one.memberId === other.memberId && !!one['last4'] && one['last4'] === other['last4']);

/** A member's saved cards. Nobody else sees them or removes them. */
export const savedCards: Area = (app, world) => {
  const cardsOf = (c: Context) =>
    world.payments.cards.filter(({ memberId }) => memberId === memberOf(c, world)?.id);

  const remove = (c: Context, isMeant: (card: SavedCard) => boolean) => {
    const card = cardsOf(c).find(isMeant);
    if (!card) throw new Refusal(404, 'unknown-card', 'We could not find this card.');
    world.payments.cards = world.payments.cards.filter((other) => !isSameCard(card, other));
    return answer(c, { success: true });
  };

  // Each provider has a token of its own for a card, and the member sees one card.
  app.get('/api/v1/pay/token.json', (c) => {
    const isFirst = (one: SavedCard, row: number, cards: SavedCard[]) =>
      cards.findIndex((card) => isSameCard(card, one)) === row;
    const cards = cardsOf(c).filter(c.var.params['paymentId'] ? () => true : isFirst);
    return answer(
      c,
      cards.map(({ memberId, ...card }) => card),
    );
  });

  app.delete('/api/v1/pay/token/:file', (c) => remove(c, ({ id }) => String(id) === idOf(c)));

  // The value comes encoded twice, and reading the query has undone one of them.
  app.delete('/api/v1/pay/token.json', (c) =>
    remove(c, ({ value }) => encodeURIComponent(value) === c.var.params['tokenId']),
  );
};
