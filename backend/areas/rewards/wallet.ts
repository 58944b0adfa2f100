import { answer, type Area, memberOf } from '../../area.ts';

/** What came into a member's e-wallet and went out, and the store that sells top-ups. */
export const wallet: Area = (app, world) => {
  app.get('/api/v1/menu/store/40.json', (c) => answer(c, world.ecreditStore));

  app.post('/api/v1/crm/activity.json', (c) => {
    const member = memberOf(c, world);
    const isAsked = c.var.params['types'] === 'ecredit';
    const entries = member && isAsked ? world.ledger.entries(member.id, 'wallet') : [];
    const newestFirst = [...entries].sort((a, b) => b.time - a.time);
    return answer(
      c,
      newestFirst.map(({ time, change, details = 'ewallet' }) => ({
        create: time,
        subtype: change > 0 ? 'add' : 'pay',
        details,
        currencySign: '$',
        amount: Math.abs(change),
      })),
    );
  });
};
