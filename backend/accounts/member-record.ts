import type { Json, Member } from '../records.ts';
import { offersOf } from '../rewards/coupons.ts';
import { stampCardsOf } from '../rewards/stamp-cards.ts';
import { cardOfTier, type Tier, tiers } from '../seeds/members/tiers.ts';
import type { World } from '../world.ts';

/** The member as the API tells them: with what the ledger holds, and the card of their tier. */
export function memberRecord(world: World, member: Member): Member {
  const { ledger } = world;
  const hasWallet = ledger.entries(member.id, 'wallet').length > 0;
  return {
    ...member,
    ...(hasWallet && { ecredit: { balance: ledger.balance(member.id, 'wallet') } }),
    ...(member.membership && {
      backendId: member.membership['backendId'],
      membership: membershipRecord(world, member.id, member.membership),
    }),
  };
}

function membershipRecord(world: World, memberId: number, membership: Json): Json {
  const { ledger } = world;
  const points = ledger.balance(memberId, 'points');
  const tierPoints = ledger.balance(memberId, 'tierPoints');
  const lastDay = endOfNextYear(world.now());
  return {
    expire: lastDay,
    ...membership,
    points,
    usablePoints: points,
    pointsExpire: lastDay,
    tierPoints,
    tierName: membership['tier'],
    memberTierPolicy: cardRecord(cardOfTier[String(membership['tier'])], tierPoints),
    offers: offersOf(world, memberId),
    stampCards: stampCardsOf(ledger, memberId, lastDay),
  };
}

/** A card in the member's hand: it says how far the next one is. */
function cardRecord(card: Tier, tierPoints: number): Json {
  const next = tiers[tiers.indexOf(card) + 1];
  return {
    ...card,
    tier: { id: card.id, name: card.name },
    ...(next && {
      nextTierPolicy: next,
      pointsToNextTier: Math.max(0, next.pointsToAdvance - tierPoints),
    }),
  };
}

/** Midnight in Hong Kong. */
function endOfNextYear(now: number): number {
  return Date.parse(`${new Date(now).getUTCFullYear() + 1}-12-31T23:59+08:00`);
}
