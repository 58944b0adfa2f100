import { signedIn } from '../../accounts/accounts.ts';
import { answer, type Area, Refusal } from '../../area.ts';
import { friendOf, give } from '../../rewards/friends.ts';

/** Points and coupons that a member gives to a friend. E-stamps have an area of their own. */
export const gifts: Area = (app, world) => {
  app.get('/api/v1/crm/sharepoint.json', (c) => {
    // It moves points, and must never be repeated or answered from a cache.
    c.header('Cache-Control', 'no-store');
    const member = signedIn(c, world);
    const friend = friendOf(world, member, c.var.params);
    give(world, 'points', member, friend, c.var.params['point']);
    return answer(c, { success: true });
  });

  app.post('/api/v1/crm/shareoffer.json', (c) => {
    const member = signedIn(c, world);
    const friend = friendOf(world, member, c.var.params);
    const offer = world.offers.find(({ id }) => id === Number(c.var.params['offerId']));
    if (offer?.memberId !== member.id || offer.used || offer['isTransferable'] === false) {
      throw new Refusal(406, 'not-transferable', 'This coupon cannot be given away.');
    }
    offer.memberId = friend.id;
    return answer(c, { success: true });
  });
};
