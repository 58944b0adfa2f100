/*
 * Lists the coupons a member holds and the rewards on offer, and exchanges points for a coupon.
 * Reading works without a sign-in, whereas redeeming starts with `signedIn`. A redemption takes
 * the points through the ledger and then has `issueCoupon` make the coupon from the reward's
 * texts.
 */
import { signedIn } from '../../accounts/accounts.ts';
import { answer, type Area, memberOf, Refusal } from '../../area.ts';
import { inLanguage } from '../../in-language.ts';
import { issueCoupon, offersOf } from '../../rewards/coupons.ts';
import { catalogue } from '../../seeds/members/rewards.ts';

/** The coupons that a member holds, and those that points can buy. */
export const rewards: Area = (app, world) => {
  // No `sid` at all is fine, but one without a session is refused, so that a client whose session
  // has ended learns of it instead of being treated as signed out.
  const known = (sid?: string) => {
    if (sid && !world.session(sid)) {
      throw new Refusal(401, 'no-session', 'Please sign in again.');
    }
  };

  app.get('/api/v1/reward/reward.json', (c) => {
    known(c.req.header('sid'));
    return answer(c, inLanguage(catalogue, c.var.params['locale']));
  });

  app.get('/api/v1/crm/offer.json', (c) => {
    known(c.req.header('sid'));
    const { includeUsed, includeExpired, queryDate, locale } = c.var.params;
    // Only the exact text "true" switches used or expired coupons on. Without `queryDate`, `since`
    // is 0.
    const offers = offersOf(world, memberOf(c, world)?.id, {
      used: includeUsed === 'true',
      expired: includeExpired === 'true',
      since: Number(queryDate ?? 0),
    });
    return answer(c, locale ? inLanguage(offers, locale) : offers);
  });

  app.post('/api/v1/reward/redeempoints.json', (c) => {
    const { id: memberId } = signedIn(c, world);
    const reward = catalogue.find(({ id }) => id === Number(c.var.params['rewardId']));
    if (!reward) throw new Refusal(404, 'unknown-reward', 'We do not have this reward any more.');
    // The cost is split off here, so it does not end up in the coupon.
    const { id, cost, ...texts } = reward;
    // Booked before the coupon is issued: if this throws, no coupon is made.
    world.ledger.book({
      memberId,
      account: 'points',
      change: -cost,
      type: 'redeem',
      reward: { name: texts['name'], name_zh: texts['name_zh'] },
    });
    return answer(c, issueCoupon(world, memberId, { id, ...texts }));
  });
};
