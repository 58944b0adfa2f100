/*
 * Shows a member's e-stamps and lets them be given away, spent on gifts or won back. The POST
 * route picks a function from `actions` by name, and the stamps themselves move through the
 * world's ledger. Gifts bought are kept apart in `redeemed`, which the GET route joins with the
 * ledger's balance.
 */
import { randomInt } from 'node:crypto';
import { signedIn } from '../../accounts/accounts.ts';
import { answer, type Area, memberOf, Refusal } from '../../area.ts';
import { inLanguage } from '../../in-language.ts';
import type { Json, Member } from '../../records.ts';
import { friendOf, give } from '../../rewards/friends.ts';
import { estampCampaign as campaign } from '../../seeds/members/estamps.ts';

const READY = 1;
const LIFETIME = 30 * 24 * 60 * 60_000;

interface RedeemedGift extends Json {
  giftCode: string;
  cost: number;
  status: number;
}

/** The e-stamp campaign. Its stamps go to friends, or buy gifts, which can be given back. */
export const estamps: Area = (app, world) => {
  // By member id, and in memory only: a new call of `estamps` starts with no gifts.
  const redeemed = new Map<number, RedeemedGift[]>();
  // Returns the stored list itself, not a copy, so callers can push to it and splice it.
  const giftsOf = ({ id }: Member) => {
    if (!redeemed.has(id)) redeemed.set(id, []);
    return redeemed.get(id)!;
  };

  const actions: Partial<
    Record<string, (member: Member, form: Partial<Record<string, string>>) => void>
  > = {
    transfer: (member, form) =>
      give(world, 'estamps', member, friendOf(world, member, form), form['transferQty']),

    redeem: (member, { giftId }) => {
      const gift = campaign.gifts.find((one) => one.giftId === Number(giftId));
      if (!gift) throw new Refusal(404, 'unknown-gift', 'We do not have this gift any more.');
      // The stamps are booked before the gift is added, so a booking that throws leaves no gift
      // behind.
      world.ledger.book({
        memberId: member.id,
        account: 'estamps',
        change: -gift.cost,
        type: 'redeem',
      });
      // The upper bound is excluded, so the code has exactly ten digits. It is kept as text
      // because `reverse` compares it with the text from the form.
      const giftCode = String(randomInt(1e9, 1e10));
      const expiryDate = world.now() + LIFETIME;
      // The gift is copied with its cost, and that copy's cost is what `reverse` pays back.
      giftsOf(member).push({ ...gift, giftCode, status: READY, expiryDate });
    },

    reverse: (member, { giftCode }) => {
      const gifts = giftsOf(member);
      const gift = gifts.find((one) => one.giftCode === giftCode && one.status === READY);
      if (!gift) throw new Refusal(406, 'not-reversible', 'This gift cannot be given back.');
      // Taking the gift out of the list first means that the same code finds nothing a second time
      // and cannot be refunded twice.
      gifts.splice(gifts.indexOf(gift), 1);
      world.ledger.book({
        memberId: member.id,
        account: 'estamps',
        change: gift.cost,
        type: 'rollback',
      });
    },
  };

  app.get('/api/v1/crm/vkr/estamp.json', (c) => {
    // Guests get an empty list, decided before `signedIn` is asked.
    if (memberOf(c, world)?.guest) return answer(c, []);
    const member = signedIn(c, world);
    const totalQty = world.ledger.balance(member.id, 'estamps');
    const record = { ...campaign, totalQty, redeemGifts: giftsOf(member) };
    return answer(c, [inLanguage(record, c.var.params['locale'])]);
  });

  app.post('/api/v1/crm/vkr/estamp.json', (c) => {
    const member = signedIn(c, world);
    const { action = '' } = c.var.params;
    if (!actions[action]) throw new Refusal(400, 'unknown-action', 'We do not know this action.');
    actions[action](member, c.var.params);
    return answer(c, { success: true });
  });
};
